-- Shows the client's classes to scripts.
local client = ...
local describe, drop, unknown, next, setmetatable = client.describe, client.drop, client.unknown, next, setmetatable

local kinds = { "member", "set", "static", "staticGet", "staticSet" }
local classes = {}

local function complete(id)
  local class = classes[id]
  if class then return class end

  local name, base, parts = describe(id)
  local above = base and complete(base) or {}
  class = { name = name }
  for _, kind in next, kinds do
    class[kind] = {}
    for member, value in next, above[kind] or {} do class[kind][member] = value end
  end
  for i = 1, #parts, 3 do class[parts[i]][parts[i + 1]] = parts[i + 2] end

  class.metatable = {
    __name = name,
    __metatable = name,
    __gc = drop,
    __index = client.reader(class.member, name),
    __newindex = client.writer(class.set, name),
    __call = class.member.Invoke,
  }
  classes[id] = class
  return class
end

-- Fills the table that scripts know a class by, when it is used for the first time.
local function open(table, id)
  local class = complete(id)
  local name, getters, setters, new = class.name, class.staticGet, class.staticSet, class.static.new
  for member, value in next, class.static do rawset(table, member, value) end
  return setmetatable(table, {
    __metatable = name,
    __index = function(_, member)
      local get = getters[member]
      if get then return get() end
      unknown(name, member)
    end,
    __newindex = function(_, member, value)
      local set = setters[member]
      if not set then unknown(name, member) end
      set(value)
    end,
    __call = new and function(_, ...) return new(...) end,
  })
end

for id, name in next, client.names do
  _G[name] = setmetatable({}, {
    __index = function(table, member) return open(table, id)[member] end,
    __newindex = function(table, member, value) open(table, id)[member] = value end,
    __call = function(table, ...) return open(table, id)(...) end,
  })
end

client.metatable = function(id) return complete(id).metatable end
client.get = function(table, key) return table[key] end
