# Every target is built with the same flags, so that all of them can share one precompiled header.
add_compile_options(-Wall -Wextra -Wpedantic -Werror -Wnon-virtual-dtor -Wsuggest-override -pthread)
add_link_options(-pthread)

# GCC 12 sees overruns in the standard library's own string code once it optimises: shown, but no errors.
if(CMAKE_CXX_COMPILER_ID STREQUAL GNU)
    add_compile_options(-Wno-error=array-bounds -Wno-error=restrict -Wno-error=stringop-overflow)
endif()

# Links in a quarter of the time
find_program(LLD ld.lld)
if(LLD)
    add_link_options(-fuse-ld=lld)
endif()

if(SANITIZE)
    add_compile_options(-O1 -g1 -fsanitize=address,undefined,float-cast-overflow -fno-sanitize-recover=all -fno-omit-frame-pointer)
    add_link_options(-fsanitize=address,undefined,float-cast-overflow)
endif()

find_program(CCACHE ccache)
if(CCACHE)
    # Relative paths, so that another checkout finds what this one has compiled; and a precompiled header is no
    # reason to pass a file by.
    set(launcher ${CMAKE_COMMAND} -E env CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_ctime,include_file_mtime
        CCACHE_BASEDIR=${PROJECT_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_MAXSIZE=20G CCACHE_PCH_EXTSUM=1 ${CCACHE})
    set(CMAKE_C_COMPILER_LAUNCHER ${launcher})
    set(CMAKE_CXX_COMPILER_LAUNCHER ${launcher})
    # The precompiled header is part of what ccache must see to recognise a translation unit.
    add_compile_options($<$<COMPILE_LANGUAGE:CXX>:-fpch-preprocess>)
endif()
