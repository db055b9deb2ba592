/*
 * Runs Lua snippets against the scripts' field model and map orders, and checks the hints, order
 * lists, shares and messages that come out. The snippets build fleets as plain tables, mostly hand
 * them to Field.open, then change a status in place or send Field.update. They leave the result in
 * a Lua global, which C# reads once LobbyRig.Run has returned. Entity ids tie the tables together:
 * an anchored fleet names its planet, a hunter its prey.
 */
namespace FleetClient.Tests.Lobby;

/// <summary>What scripts show about fleets on inner maps.</summary>
public sealed class FieldTests : IDisposable
{
    private readonly LobbyRig lobby = new();

    public void Dispose() => lobby.Dispose();

    /// <summary>
    /// The hold takes 6 units and the hull has 10 points. With no pieces left, 4 units send the
    /// fleet elsewhere, 6 send it home, and an empty hold falls back to the stubbed goal text. In
    /// the last row 4 of 10 hull points take precedence over the pieces still lying there.
    /// </summary>
    [Theory]
    [InlineData(4, 0, 9, "这里已经采空：去别处装载，或从星门返航")]
    [InlineData(6, 0, 9, "货舱已满，从星门返航")]
    [InlineData(0, 0, 9, "目标")]
    [InlineData(4, 2, 9, "目标")]
    [InlineData(4, 2, 4, "舰队受损严重：从星门返航，立即修好，可马上再出击")]
    public void FleetAtAPlanetShowsTheNextStep(int cargo, int remainingCargo, int hitPoints, string expectedHint)
    {
        // Two dollar signs make double braces the placeholder, so single braces stay Lua tables. A
        // remainingCargo of 0 runs the loop zero times and leaves the planet bare.
        LobbyRig.Run($$"""
            local Field, Orders = require("Model/Field"), require("Module/Maps/Orders")
            local fleet = {
              entityId = 1, roleId = Session.role.roleId, status = Field.Anchored, anchorEleEntityId = 2, volume = {{cargo}},
              maxVolume = 6, ships = { { hp = {{hitPoints}}, maxHp = 10 } } }
            local pieces = {}
            for i = 1, {{remainingCargo}} do pieces[i] = { entityId = 10 + i } end
            Field.open({ { entityId = 2, type = 1, resources = pieces } }, { fleet }, {}, 0, {})
            Orders.fleet = 1
            Hint = { text = require("Module/Maps/About").next({ goal = function() return "目标" end }) }
            """);
        Assert.Equal(expectedHint, LobbyRig.Global("Hint").Get<string>("text"));
    }

    /// <summary>Only the beginning of a fight hides the details, because they may cover it.</summary>
    [Fact]
    public void FleetSelectedDuringItsFightShowsItsDetails()
    {
        // The local isHidden is copied only in the "orders" listener, so a change of
        // Orders.isHidden without that event would leave the old value here.
        LobbyRig.Run("""
            local Events, Field, Orders = require("Core/Events"), require("Model/Field"), require("Module/Maps/Orders")
            local fleets = {}
            for id = 1, 2 do
              fleets[id] = { entityId = id, roleId = Session.role.roleId, status = Field.Flying, ships = {}, volume = 0 }
            end
            Field.open({}, fleets, {}, 0, {})
            local isHidden -- as panels know it
            Events.listen("orders", function() isHidden = Orders.isHidden end)
            Orders.choose(1)
            fleets[2].status = Field.Fighting
            Orders.choose(2)
            Events.raise("field")
            Hidden = { isHidden }
            Orders.choose(1)
            fleets[1].status = Field.Fighting
            Events.raise("field")
            Hidden[2] = isHidden
            fleets[1].status = Field.Flying
            Events.raise("field")
            Hidden[3] = isHidden
            fleets[2].status = Field.Flying
            Orders.choose(3) -- a target
            fleets[1].status = Field.Flying
            Events.raise("field")
            fleets[1].status = Field.Fighting
            Events.raise("field")
            Orders.lead(2) -- has just arrived and needs orders
            Hidden[4] = isHidden
            """);
        // Fleet 2 was already fighting when chosen, so its details show. Fleet 1 enters its fight
        // while chosen, which hides them until it flies again. Before the last value fleet 1
        // fights once more, and leading fleet 2 has to bring the details back.
        Assert.Equal([false, true, false, false], LobbyRig.Global("Hidden").GetValues<bool>());
    }

    /// <summary>The expedition ends some seconds later, and the server would refuse the order.</summary>
    [Fact]
    public void NoOrdersAreOfferedOnceTheBossHasFallen()
    {
        // The guard is not part of the update and stays idle, so the order offered for it can only
        // vanish because the boss is destroyed.
        LobbyRig.Run("""
            local Field, Orders = require("Model/Field"), require("Module/Maps/Orders")
            local function fleet(id, npc)
              return { entityId = id, roleId = npc == 0 and Session.role.roleId or 0, fleetType = npc == 0 and 1 or 2,
                status = Field.Idle, ships = {}, resources = {}, npcDefineId = npc }
            end
            local own, boss, guard = fleet(1, 0), fleet(2, 11206), fleet(3, 11201)
            Field.open({}, { own, boss, guard }, {}, 0, {})
            Orders.choose(1)
            Orders.choose(3)
            Counts = { #Orders.list() }
            boss.status = Field.Destroyed
            Field.update({ fleets = { { type = 13, fleets = { own, boss } } }, mapElements = {} })
            Counts[2] = #Orders.list()
            """);
        Assert.Equal([1, 0], LobbyRig.Global("Counts").GetValues<int>());
    }

    /// <summary>The server already knows the result of a fight that clients still show.</summary>
    [Fact]
    public void MapOpenedDuringAFightHidesItsResult()
    {
        // The ships already hold the outcome, 0 of 10 points, while shipsBeforeFight has 10 of 10.
        // The strength must match the earlier state, which is the full power of 100.
        LobbyRig.Run("""
            local Field = require("Model/Field")
            local boss = { entityId = 1, power = 100, ships = { { entityId = 2, hp = 0, maxHp = 10 } },
              showInfo = { shipsBeforeFight = { { entityId = 2, hp = 10, maxHp = 10 } } } }
            Field.open({}, { boss }, {}, 0, {})
            Hint = { strength = Field.strength(boss) }
            """);
        Assert.Equal(100, LobbyRig.Global("Hint").Get<long>("strength"));
    }

    /// <summary>
    /// Galaxies show a fleet's losses step by step. The player may leave before the last step, or open a map during the fight.
    /// </summary>
    [Fact]
    public void FleetShowsTheResultOfAFightOnlyAfterItsEnd()
    {
        // Entries of shipsBeforeFight lack maxHp, so the first share is their 8 points over the 10
        // found in ships. During the fight setShare replaces it with 0.5. Once the status is Idle,
        // the real 1 of 10 counts and the replacement no longer does.
        LobbyRig.Run("""
            local Field = require("Model/Field")
            local fight = { shipsBeforeFight = { { entityId = 2, hp = 8 } } }
            local fleet = {
              entityId = 1, status = Field.Fighting, showInfo = fight, ships = { { entityId = 2, hp = 1, maxHp = 10 } },
            }
            Bar = { atFirst = Field.share(fleet) }
            Field.setShare(1, 0.5)
            Bar.during = Field.share(fleet)
            fleet.status = Field.Idle
            Bar.after = Field.share(fleet)
            """);
        Assert.Equal(
            [0.8, 0.5, 0.1],
            new[] { "atFirst", "during", "after" }.Select(static key => LobbyRig.Global("Bar").Get<double>(key)));
    }

    /// <summary>Cargo is only mentioned if there was any. A rival takes it.</summary>
    [Theory]
    [InlineData(1, 1, "敌人击败了您的舰队，夺走了货物。")]
    [InlineData(1, 0, "敌人击败了您的舰队。")]
    [InlineData(2, 1, "最后一支舰队也被击溃了，舱中货物全部丢失。")]
    [InlineData(2, 0, null)]
    public void LossOfAFleetNamesRivalAndCargo(int enemyType, int cargo, string? expectedMessage)
    {
        // Each call of own builds a new table, and the update brings a destroyed fleet without
        // pieces. The message can therefore only learn of the cargo from the state before the
        // update.
        LobbyRig.Run($$"""
            local Field = require("Model/Field")
            local function own(status, cargo)
              local pieces = {}
              for i = 1, cargo do pieces[i] = { entityId = 10 + i } end
              return { entityId = 1, roleId = Session.role.roleId, fleetIndex = 1, fleetType = 1, status = status,
                ships = {}, resources = pieces, npcDefineId = 0 }
            end
            local enemy = { entityId = 2, roleId = 0, fleetType = {{enemyType}}, status = Field.Idle, roleName = "敌人",
              ships = {}, resources = {}, npcDefineId = 0 }
            Field.open({}, { own(Field.Fighting, {{cargo}}), enemy }, {}, 0, {})
            Field.update({ fleets = { { type = 13, fleets = { own(Field.Destroyed, 0), enemy } } }, mapElements = {} })
            Loss = { text = Field.downfall }
            """);
        Assert.Equal(expectedMessage, LobbyRig.Global("Loss").Get<string?>("text"));
    }

    [Fact]
    public void NewsNameHuntersGuardsAndCapturedCargo()
    {
        // Defaults come through the metatable, so calls name only what differs. The second update
        // repeats the same pursuit by the same hunter and must not add a second warning.
        LobbyRig.Run("""
            local Events, Field = require("Core/Events"), require("Model/Field")
            News = {}
            Events.listen("map news", function(text) News[#News + 1] = text end)
            local function fleet(id, values)
              return setmetatable(values, { __index = {
                entityId = id, roleId = id == 1 and Session.role.roleId or 0, fleetIndex = 1, fleetType = 1, power = 1,
                status = Field.Flying, roleName = "Vale", ships = {}, resources = {}, npcDefineId = 0 } })
            end
            local function update(kind, ...)
              Field.update({ fleets = { { type = kind, fleets = { ... } } }, mapElements = {} })
            end
            local piece, hunter = { entityId = 10 }, { moveTask = { traceEntityId = 1 } }
            Field.open({}, { fleet(1, { resources = { piece }, moveTask = { traceEntityId = 2 } }) }, {}, 0, {})
            update(1, fleet(2, hunter))
            update(1, fleet(2, hunter))
            update(4, fleet(1, { resources = { piece } }), fleet(3, { fleetType = 2, npcDefineId = 11201 }))
            update(13, fleet(1, { resources = { piece, piece, piece } }), fleet(2, { status = Field.Destroyed }))
            """);
        // The captured cargo is a difference: the fleet held one piece before the last update and
        // three after it, which makes two.
        Assert.Equal(
            [
                "Vale正向第 1 舰队逼近！退回星门旁就安全了。",
                "掠夺者巡逻队拦住了第 1 舰队，获胜后舰队会继续前进",
                "击败了Vale，夺得 2 件货物。",
            ],
            LobbyRig.Global("News").GetValues<string>());
    }
}
