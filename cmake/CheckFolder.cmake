# With ' & ` ^ in the path, Ninja before version 1.12 would compile everything again at each start.
if(CMAKE_SOURCE_DIR MATCHES "[][#;\"*?|<>'&`^]")
    message(FATAL_ERROR "The game can't be built in this folder. Please rename it. Its path must not contain any of "
                        "these characters: # ; \" * ? | < > [ ] ' & ` ^\n${CMAKE_SOURCE_DIR}")
endif()
