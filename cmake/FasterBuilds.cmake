# Everything in this file only makes builds and tests faster.

find_program(CCACHE ccache)
if(CCACHE)
    set(launcher ${CMAKE_COMMAND} -E env CCACHE_SLOPPINESS=pch_defines,time_macros)
    # All checkouts on one computer share their compiled files. But the compiler writes blanks and $ differently in its
    # lists of included files, where ccache then does not find the path of the checkout. Another checkout would get a
    # list with files of this one, so such a checkout shares nothing.
    if(NOT CMAKE_SOURCE_DIR MATCHES "[ $]")
        list(APPEND launcher CCACHE_NOHASHDIR=1 CCACHE_BASEDIR=${CMAKE_SOURCE_DIR})
    endif()
    list(APPEND launcher ${CCACHE})
    # Use ccache only if it works. For instance, it fails if the user's home can't be written. CCACHE_RECACHE makes it
    # write a file in any case.
    file(WRITE ${CMAKE_BINARY_DIR}/empty.cpp "")
    execute_process(COMMAND ${CMAKE_COMMAND} -E env CCACHE_RECACHE=1 ${launcher} ${CMAKE_CXX_COMPILER} -c empty.cpp
                    WORKING_DIRECTORY ${CMAKE_BINARY_DIR} RESULT_VARIABLE ccache_error OUTPUT_QUIET ERROR_QUIET)
    if(NOT ccache_error)
        set(CMAKE_CXX_COMPILER_LAUNCHER ${launcher})
        add_compile_options(-fpch-preprocess)
    endif()
endif()

find_program(MOLD mold)
if(MOLD)
    add_link_options(-fuse-ld=mold)
    # Thin archives only contain the names of their object files. Normal archives would copy half a gigabyte.
    set(CMAKE_CXX_ARCHIVE_CREATE "<CMAKE_AR> qcPST <TARGET> <OBJECTS>")
    set(CMAKE_CXX_ARCHIVE_APPEND "<CMAKE_AR> qPST <TARGET> <OBJECTS>")
    set(CMAKE_CXX_ARCHIVE_FINISH "")
endif()

if(CHECKED)
    # The test programs start many times, which is faster without relocation.
    add_compile_options(-fno-pie)
    add_link_options(-no-pie)
endif()

# Compiles the most used headers only once, together with the headers in ARGN. Then compiles all files of a folder
# together, which takes less than half the time. Because of this, a name in an unnamed namespace must be unique in its
# folder, and in the local server even among all folders.
function(compile_faster target)
    target_precompile_headers(${target} PRIVATE ${CMAKE_SOURCE_DIR}/src/precompiled.h ${ARGN})
    if(QUICK AND target MATCHES "^(engine|kit)$")
        # These libraries change seldom, and the tests spend most of their time in them.
        target_compile_options(${target} PRIVATE -O1)
    endif()
    if(QUICK AND NOT target MATCHES "^(kit|game)$")
        return()
    endif()
    set_target_properties(${target} PROPERTIES UNITY_BUILD ON UNITY_BUILD_BATCH_SIZE 10)
    if(target STREQUAL localserver)
        # One of its folders is too large, so ten files at a time are compiled together.
        return()
    endif()
    set_target_properties(${target} PROPERTIES UNITY_BUILD_MODE GROUP)
    get_target_property(sources ${target} SOURCES)
    foreach(source ${sources})
        cmake_path(GET source PARENT_PATH folder)
        cmake_path(RELATIVE_PATH folder BASE_DIRECTORY ${CMAKE_SOURCE_DIR})
        # Folders that match ONLY_TESTS are probably being changed, so their files are compiled one by one.
        if(NOT ONLY_TESTS OR NOT "${folder}/" MATCHES "${ONLY_TESTS}")
            string(MAKE_C_IDENTIFIER "${folder}" folder)
            set_source_files_properties(${source} PROPERTIES UNITY_GROUP "${folder}")
        endif()
    endforeach()
endfunction()
