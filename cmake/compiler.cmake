# Every target is built with the same flags, so that all of them can share one precompiled header.
add_compile_options(-Wall -Wextra -Wpedantic -Werror -Wnon-virtual-dtor -Wsuggest-override -pthread)
add_link_options(-pthread)

# GCC 12 sees overruns in the standard library's own string code once it optimises: shown, but no errors.
add_compile_options(-Wno-error=array-bounds -Wno-error=restrict -Wno-error=stringop-overflow)

if(SANITIZE)
    add_compile_options(-O1 -fsanitize=address,undefined -fno-sanitize-recover=all -fno-omit-frame-pointer)
    add_link_options(-fsanitize=address,undefined)
endif()

find_program(CCACHE ccache)
if(CCACHE)
    set(CMAKE_C_COMPILER_LAUNCHER ${CCACHE})
    set(CMAKE_CXX_COMPILER_LAUNCHER ${CCACHE})
    # The precompiled header is part of what ccache must see to recognise a translation unit.
    add_compile_options($<$<COMPILE_LANGUAGE:CXX>:-fpch-preprocess>)
endif()
