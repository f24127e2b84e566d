-- What every script can call, whatever host runs it.

function _Internal_DumpEntry(key, value, indent)
  local line = string.rep(' ', indent) .. tostring(key) .. ' -> '
  if type(value) == 'table' then
    return line .. '{\n' .. _Internal_DumpTable(value, indent + 2) .. string.rep(' ', indent) .. '}\n'
  end
  return line .. tostring(value) .. '\n\n'
end

function _Internal_DumpTable(t, indent)
  indent = indent or 0
  if indent > 10 then return string.rep(' ', indent) .. '...\n' end
  local text = ''
  for key, value in pairs(t) do text = text .. _Internal_DumpEntry(key, value, indent) end
  return text
end

function Dumptable(t)
  DebugOut('Dump Table: \n' .. _Internal_DumpTable(t, 2))
end
DumpTable = Dumptable

-- The arguments lie in one global: the closures made by this function all see those of the latest call.
function GetClosure(f, ...)
  args = { ... }
  return function() return f(toparams(args)) end
end

function dofile(name) return assert(loadfile(name))() end

-- Scripts play the game and bring no code for the machine, nor compiled code, which could do anything once it is damaged.
local compile = loadstring
function loadstring(text, name)
  if string.byte(text) == 27 then return nil, 'compiled code does not run' end
  return compile(text, name or text)
end
function load(read, name)
  local parts = {}
  for part in read do
    if part == '' then break end
    table.insert(parts, part)
  end
  return loadstring(table.concat(parts), name or '=(load)')
end
package.loadlib, package.cpath = nil, ''
package.loaders[3], package.loaders[4] = nil, nil
package.loaders[2] = function(name)
  local chunk, problem = loadfile((string.gsub(name, '%.', '/')))
  return chunk or '\n\t' .. problem
end

-- What native code defers keeps its own arguments.
return function(f, ...)
  local arguments, count = { ... }, select('#', ...)
  return function() return f(unpack(arguments, 1, count)) end
end
