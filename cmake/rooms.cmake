# A room is a folder that builds one library. What it may include is what it names under USES, so an
# include across the order of the rooms does not link.

# A precompiled header that all targets with the same flags can share: target_precompile_headers(x REUSE_FROM name).
function(add_precompiled_header name)
    cmake_parse_arguments(HEADER "" "" "HEADERS;LIBRARIES;OPTIONS" ${ARGN})
    file(WRITE ${CMAKE_BINARY_DIR}/${name}.cpp "")
    add_library(${name} OBJECT ${CMAKE_BINARY_DIR}/${name}.cpp)
    target_link_libraries(${name} PRIVATE ${HEADER_LIBRARIES})
    target_compile_options(${name} PRIVATE ${HEADER_OPTIONS})
    target_precompile_headers(${name} PRIVATE ${HEADER_HEADERS})

    # Each checkout makes a precompiled header of other bytes. The compiler cache takes this sum of what went into it,
    # and so finds what another checkout has compiled.
    list(TRANSFORM HEADER_HEADERS PREPEND "#include ")
    list(JOIN HEADER_HEADERS "\n" text)
    file(WRITE ${CMAKE_BINARY_DIR}/${name}.h "${text}\n")
    execute_process(COMMAND ${CMAKE_CXX_COMPILER} -std=c++20 -E -P -x c++ ${CMAKE_BINARY_DIR}/${name}.h
        OUTPUT_VARIABLE text COMMAND_ERROR_IS_FATAL ANY)
    string(SHA256 sum "${CMAKE_CXX_COMPILER_VERSION} ${HEADER_OPTIONS} ${text}")
    file(WRITE ${CMAKE_BINARY_DIR}/CMakeFiles/${name}.dir/cmake_pch.hxx.gch.sum "${sum}\n")
endfunction()

# The standard library, which every file of the house includes
set(standard_headers <algorithm> <array> <atomic> <cmath> <cstdint> <cstdio> <cstdlib> <cstring> <functional> <list>
    <map> <memory> <set> <string> <utility> <vector>)
add_precompiled_header(precompiled HEADERS ${standard_headers})

# Lua and text that is part of the program stands in its room as a readable file. Code takes it as a literal:
#     static const char kLibrary[] =
#     #include "engine/script/library.lua.h"
#     ;
function(embed_scripts target)
    foreach(script ${ARGN})
        file(RELATIVE_PATH name ${PROJECT_SOURCE_DIR} ${script})
        set(header ${CMAKE_BINARY_DIR}/embedded/${name}.h)
        add_custom_command(OUTPUT ${header}
            COMMAND ${CMAKE_COMMAND} -DFROM=${script} -DTO=${header} -P ${PROJECT_SOURCE_DIR}/cmake/embed.cmake
            DEPENDS ${script} ${PROJECT_SOURCE_DIR}/cmake/embed.cmake VERBATIM)
        target_sources(${target} PRIVATE ${header})
    endforeach()
    target_include_directories(${target} PRIVATE ${CMAKE_BINARY_DIR}/embedded)
endfunction()

# Stored messages stand in their room as a readable schema. Code takes engine/render/effect.proto as
# "engine/render/effect.pb.h".
function(generate_messages target)
    set(folder ${CMAKE_BINARY_DIR}/messages)
    file(MAKE_DIRECTORY ${folder})
    foreach(schema ${ARGN})
        file(RELATIVE_PATH name ${PROJECT_SOURCE_DIR} ${schema})
        string(REGEX REPLACE "proto$" "pb" generated ${folder}/${name})
        add_custom_command(OUTPUT ${generated}.cc ${generated}.h
            COMMAND ${PROTOC} -I${PROJECT_SOURCE_DIR} --cpp_out=${folder} ${schema}
            DEPENDS ${schema} VERBATIM)
        target_sources(${target} PRIVATE ${generated}.cc ${generated}.h)
        # Its warnings are not ours to mend.
        set_source_files_properties(${generated}.cc PROPERTIES COMPILE_OPTIONS -w SKIP_PRECOMPILE_HEADERS ON)
    endforeach()
    target_include_directories(${target} SYSTEM PUBLIC ${folder})
endfunction()

function(add_room name)
    cmake_parse_arguments(ROOM "" "FOLDER" "USES;LIBRARIES" ${ARGN})
    if(NOT ROOM_FOLDER)
        set(ROOM_FOLDER ${name})
    endif()
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${ROOM_FOLDER}/*.cpp)
    list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")
    list(TRANSFORM ROOM_LIBRARIES PREPEND PkgConfig::)
    if(sources)
        add_library(${name} STATIC ${sources})
        target_precompile_headers(${name} REUSE_FROM precompiled)
        file(GLOB_RECURSE scripts CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/${ROOM_FOLDER}/*.lua)
        embed_scripts(${name} ${scripts})
        file(GLOB_RECURSE schemas CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/${ROOM_FOLDER}/*.proto)
        if(schemas)
            generate_messages(${name} ${schemas})
        endif()
        set(scope PUBLIC)
    else()
        add_library(${name} INTERFACE)
        set(scope INTERFACE)
    endif()
    target_include_directories(${name} ${scope} ${PROJECT_SOURCE_DIR})
    target_link_libraries(${name} ${scope} ${ROOM_USES} ${ROOM_LIBRARIES})
endfunction()
