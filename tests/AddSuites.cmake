# Adds one test for each suite of game_tests. ctest reads this file before it runs the tests.
set(program [[@CMAKE_BINARY_DIR@/game_tests]])
set(folder [[@CMAKE_SOURCE_DIR@]])
execute_process(COMMAND "${program}" --gtest_list_tests WORKING_DIRECTORY "${folder}" OUTPUT_VARIABLE list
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
    add_test(${suite} "${program}" --gtest_filter=${suite}.* --gtest_brief=1)
    # ctest starts the tests with the highest cost first. So the last ones are short, and all cores are busy until the
    # end.
    set_tests_properties(${suite} PROPERTIES WORKING_DIRECTORY "${folder}" TIMEOUT 900 COST ${count_${suite}})
endforeach()
