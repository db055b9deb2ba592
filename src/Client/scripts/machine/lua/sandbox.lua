-- What scripts may use of Lua itself. Files, processes, compiled code and finalisers stay closed, and nothing native
-- can run for long.
local client = ...
local read, write, recover, stopToo = client.read, client.write, client.recover, client.stopToo
local error, load, rawget, type, tostring = error, load, rawget, type, tostring
local protect, resume, setmetatable, rep = xpcall, coroutine.resume, setmetatable, string.rep
local longestText = 64 * 1024 * 1024

-- Lua counts its own memory only, but the little that a script drops may hold a whole panel: it begins to collect sooner,
-- with 10 % more than was left the last time.
collectgarbage("incremental", 110)

dofile, loadfile, collectgarbage, string.dump = nil, nil, nil, nil
os = { time = os.time, date = os.date, clock = os.clock, difftime = os.difftime }
IsNull = client.isNull

function print(...)
  local texts = table.pack(...)
  for i = 1, texts.n do texts[i] = tostring(texts[i]) end
  write(table.concat(texts, "\t"))
end

function _G.load(text, name, _, ...)
  if type(text) ~= "string" then error("scripts are loaded from texts only", 2) end
  return load(text, name, "t", ...)
end

function _G.setmetatable(table, meta)
  if type(meta) == "table" and rawget(meta, "__gc") ~= nil then error("scripts have no finalisers", 2) end
  return setmetatable(table, meta)
end

function string.rep(text, count, between)
  if (#text + #(between or "")) * count > longestText then error("the text gets too long", 2) end
  return rep(text, count, between)
end

-- Every error passes "recover", which puts the machine in order and goes on stopping a script that ran for too long.
function pcall(call, ...)
  return protect(call, recover, ...)
end

-- Lua's own runs the handler where nothing can stop it.
local function handle(handler, worked, ...)
  if worked then return true, ... end
  return false, handler(...)
end

function xpcall(call, handler, ...)
  return handle(handler, protect(call, recover, ...))
end

local function pass(worked, ...)
  if not worked then stopToo() end
  return worked, ...
end

function coroutine.resume(...)
  return pass(resume(...))
end

local running = {}
local loaded = { _G = _G, string = string, table = table, math = math, utf8 = utf8, coroutine = coroutine, os = os }
package = { loaded = loaded }
client.modules = loaded

function require(path)
  local module = loaded[path]
  if module == running then error(("module '%s' requires itself"):format(path), 2) end
  if module ~= nil then return module end

  local text, name = read(path)
  if not text then error(("module '%s' not found: %s"):format(path, name), 2) end
  local run, mistake = load(text, "@" .. name, "t")
  if not run then error(mistake, 0) end

  loaded[path] = running
  local worked, result = pcall(run, path)
  if not worked then
    loaded[path] = nil
    error(result, 0)
  end
  if result ~= nil then
    loaded[path] = result
  elseif loaded[path] == running then
    loaded[path] = true
  end
  return loaded[path]
end
