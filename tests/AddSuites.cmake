# Adds one test for each suite of a test program. ctest reads this file before it runs the tests.
#
# PROGRAM is the path of the test program, and FOLDER is the folder in which it runs.
execute_process(COMMAND "${PROGRAM}" --gtest_list_tests WORKING_DIRECTORY "${FOLDER}" OUTPUT_VARIABLE list
                COMMAND_ERROR_IS_FATAL ANY)
string(REGEX MATCHALL "[^\n]+" lines "${list}")
set(suites "")
foreach(line ${lines})
    if(line MATCHES "^([^ ]+)\\.( |$)")
        set(suite ${CMAKE_MATCH_1})
        list(APPEND suites ${suite})
        set(count_${suite} 0)
    elseif(suites)
        math(EXPR count_${suite} "${count_${suite}} + 1")
    endif()
endforeach()
foreach(suite ${suites})
    add_test(${suite} "${PROGRAM}" --gtest_filter=${suite}.* --gtest_brief=1)
    # ctest starts the tests with the highest cost first. So the last ones are short, and all cores are busy until the
    # end.
    set_tests_properties(${suite} PROPERTIES WORKING_DIRECTORY "${FOLDER}" TIMEOUT 900 COST ${count_${suite}})
endforeach()
