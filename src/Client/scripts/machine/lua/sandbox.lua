-- What scripts may use of Lua itself. Files, processes, compiled code and finalisers stay closed, and nothing native
-- can run for long.
local client = ...
local read, write, recover, stopToo = client.read, client.write, client.recover, client.stopToo
local error, load, rawget, type, tostring = error, load, rawget, type, tostring
local protect, resume, setmetatable, rep = xpcall, coroutine.resume, setmetatable, string.rep
local find, match, scan, gsub, sub = client.find, client.match, client.scan, string.gsub, string.sub
local concat, pack, move = table.concat, table.pack, table.move
local insert, remove, sort, select, getmetatable = table.insert, table.remove, table.sort, select, getmetatable
local tonumber, tointeger, maxinteger, kindOf, max = tonumber, math.tointeger, math.maxinteger, math.type, math.max
local longestText, mostMoved, mostSorted = 64 * 1024 * 1024, 10000000, 2000000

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

-- The longest text for which Lua's own functions need few steps, whatever the pattern finds there: each part that repeats
-- may multiply them. They are faster than the client's, but can't be stopped, and their errors would name this file.
local lengths, lengthCount = {}, 0
local function measure(pattern)
  local _, repeats = gsub(pattern, "[*+?-]", "")
  if lengthCount > 1000 then lengths, lengthCount = {}, 0 end
  lengths[pattern], lengthCount = client.isSound(pattern) and client.quickSteps ^ (1 / (repeats + 1)) or 0, lengthCount + 1
  return lengths[pattern]
end

local function isQuick(text, pattern, from)
  return type(text) == "string" and type(pattern) == "string" and (not from or kindOf(from) == "integer")
    and #text < (lengths[pattern] or measure(pattern))
end

local nativeFind, nativeMatch, nativeGmatch = string.find, string.match, string.gmatch

function string.find(text, pattern, from, isPlain)
  if isQuick(text, pattern, from) then return nativeFind(text, pattern, from, isPlain) end
  return find(text, pattern, from, isPlain)
end

function string.match(text, pattern, from)
  if isQuick(text, pattern, from) then return nativeMatch(text, pattern, from) end
  return match(text, pattern, from)
end

function string.gmatch(text, pattern, from)
  if isQuick(text, pattern, from) then return nativeGmatch(text, pattern, from) end
  local place, last = from or 1, 0
  local function go(first, behind, ...)
    if not first then return nil end
    place, last = behind, behind
    return ...
  end
  return function() return go(scan(text, pattern, place, last, false)) end
end

-- The "%1" in what takes the place of a match.
local function fill(new, whole, ...)
  if not find(new, "%", 1, true) then return new end
  local captures, parts, place = pack(...), {}, 1
  while true do
    local at = find(new, "%", place, true)
    parts[#parts + 1] = sub(new, place, (at or 0) - 1)
    if not at then return concat(parts) end
    local mark = sub(new, at + 1, at + 1)
    local capture = mark == "%" and "%" or mark == "0" and whole or captures[tonumber(mark)]
    if not capture then error("invalid use of '%' in replacement string", 3) end
    parts[#parts + 1], place = capture, at + 2
  end
end

function string.gsub(text, pattern, new, most)
  if type(new) == "string" and isQuick(text, pattern, most) and not nativeFind(new, "%", 1, true) then
    return gsub(text, pattern, new, most)
  end
  text, pattern = tostring(text), tostring(pattern)
  local kind = type(new)
  if kind == "number" then new, kind = tostring(new), "string" end
  if kind ~= "string" and kind ~= "table" and kind ~= "function" then
    error("text, table or function expected, got " .. kind, 2)
  end
  local isAnchored, parts = sub(pattern, 1, 1) == "^", {}
  local count, place, last, copied = 0, 1, 0, 1
  local function go(first, behind, ...)
    if not first then return false end
    local whole, value = sub(text, first, behind - 1), nil
    if kind == "string" then
      value = fill(new, whole, ...)
    elseif kind == "table" then
      value = new[...]
    else
      value = new(...)
    end
    if value and type(value) ~= "string" and type(value) ~= "number" then
      error("invalid replacement value (a " .. type(value) .. ")", 3)
    end
    parts[#parts + 1], parts[#parts + 2] = sub(text, copied, first - 1), value or whole
    count, place, last, copied = count + 1, behind, behind, behind
    return not isAnchored
  end
  while count < (most or maxinteger) and go(scan(text, pattern, place, last, true)) do end
  parts[#parts + 1] = sub(text, copied)
  return concat(parts), count
end

-- Empty places cost time, too.
function table.move(from, first, last, to, ...)
  if type(first) ~= "number" or type(last) ~= "number" then error("two places expected", 2) end
  if last + 0.0 - first > mostMoved then error("too many places to move", 2) end
  return move(from, first, last, to, ...)
end

-- Only a metatable lets a list tell any length, and another one each time that it is asked.
local function isPlain(list)
  if type(list) ~= "table" then error("table expected, got " .. type(list), 3) end
  return getmetatable(list) == nil
end

-- The last place of a list, of which so many may follow the first one.
local function measure(list, first, most)
  local last = #list
  if last + 0.0 - (tonumber(first) or last) > most then error("the list is too long", 3) end
  return last
end

local function placeIn(last, place)
  place = tointeger(place)
  if not place or place < 1 or place > last + 1 then error("position out of bounds", 3) end
  return place
end

function table.insert(list, ...)
  if isPlain(list) or select("#", ...) ~= 2 then return insert(list, ...) end
  local place, value = ...
  local last = measure(list, place, mostMoved)
  place = placeIn(last, place)
  move(list, place, last, place + 1)
  list[place] = value
end

function table.remove(list, place)
  if isPlain(list) then return remove(list, place) end
  local last = measure(list, place, mostMoved)
  place = (place or last) == last and last or placeIn(last, place)
  local value = list[place]
  move(list, place + 1, last, place)
  list[max(place, last)] = nil
  return value
end

function table.sort(list, isBefore)
  local isHonest, last = isPlain(list), measure(list, 1, mostSorted)
  if isHonest then return sort(list, isBefore) end
  local copy = move(list, 1, last, 1, {})
  sort(copy, isBefore)
  move(copy, 1, last, 1, list)
end

function table.concat(list, between, first, last)
  if isPlain(list) then return concat(list, between, first, last) end
  first, last = first or 1, last or measure(list, first or 1, mostMoved)
  if last + 0.0 - first > mostMoved then error("the list is too long", 2) end
  return concat(list, between, first, last)
end

function string.rep(text, count, between)
  if type(text) ~= "string" or type(count) ~= "number" then error("a text and a number expected", 2) end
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
