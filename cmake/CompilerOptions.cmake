# Warnings and, for the tests, sanitizers.
set(CMAKE_CXX_FLAGS_DEBUG "-O1 -g1")
set(CMAKE_CXX_FLAGS_RELEASE "-O2 -DNDEBUG")

add_compile_options(-Wall -Wextra)
if(CMAKE_CXX_COMPILER_ID STREQUAL GNU)
    # These warnings don't help:
    # - psabi: differences to older versions of GCC do not concern the game.
    # - dangling-reference: many functions take a name, and return a reference to an entry of a static table.
    # - subobject-linkage: if several files are compiled together, the compiler takes all but the first for headers.
    add_compile_options(-Wno-psabi -Wno-dangling-reference -Wno-subobject-linkage)
    if(CHECKED)
        # With sanitizers, these are often wrong too.
        add_compile_options(-Wno-maybe-uninitialized -Wno-array-bounds -Wno-stringop-overflow)
    endif()
endif()
if(CHECKED AND CMAKE_CXX_COMPILER_VERSION VERSION_LESS 13)
    # We develop with GCC 12. Newer compilers know more warnings, which must not prevent anybody from running the tests.
    add_compile_options(-Werror)
endif()

if(CHECKED AND QUICK)
    add_compile_options(-O0 -fsanitize=address)
    add_link_options(-fsanitize=address)
elseif(CHECKED AND RACES)
    add_compile_options(-fsanitize=thread -Wno-tsan)
    add_link_options(-fsanitize=thread)
elseif(CHECKED)
    # The five checks that are switched off look for invalid pointers. They would take a third of the build's time, and
    # the address sanitizer finds most of these pointers too.
    add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined
                        -fno-sanitize=null,alignment,object-size,vptr,pointer-overflow -fno-omit-frame-pointer)
    add_link_options(-fsanitize=address,undefined)
endif()
