/*
 * Checks the scenery built for a dungeon map and the path lines of moving fleets. The constructor
 * registers templates, replaces the Lua lookup of map data with a fixed answer, enters a map and
 * starts the services that the managers under test rely on. The tests then initialise one manager,
 * drive it by hand and inspect the scene objects found by name below the rig's root. Disposal
 * stops both managers, whichever the test used, before the services.
 */
using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>Ground and rings of a map, and the lines to the targets of the player's fleets.</summary>
public sealed class MapSurfaceTests : IDisposable
{
    private const int Own = 7, Other = 8;

    private readonly MapRig rig = new();

    public MapSurfaceTests()
    {
        rig.AddTemplates(
            ("Assets/Res/Prefab/Dungeon/Misc/Dungeon_Map_Line_Pre.prefab", """{ "MeshRenderer": {} }"""),
            ("Assets/Res/Prefab/Dungeon/Misc/Dungeon_Map_BorderLine_Pre.prefab", """{ "MeshRenderer": {} }"""),
            ("Assets/Res/Prefab/Battle/Misc/SelectLight_Pre.prefab", "{}"),
            ("Assets/Res/Prefab/Battle/Misc/SPMoveToSpecifiedPosHint_Pre.prefab",
                """{ "children": [{ "name": "Line", "MeshRenderer": {} }, { "name": "Circle" }] }"""));
        // Answers any id with the same map. The second entry of circleLine has a single value on
        // purpose and must not produce a ring.
        MapRig.Run("""
            DungeonTemplateStorage.GetData = function(_, id)
              return { id = id, templateId = id, length = 3000, width = 2000, circleBorderLine = 6000,
                circleLine = { { 2000, 30 }, { 5 }, { 4000, 20 } } }
            end
            """);
        var mapData = DungeonRDataManager.Instance;
        // Clears what an earlier test may have left in this singleton before the new map is
        // entered.
        mapData.Destroy();
        mapData.SetS2CDungeonEnter(new S2CDungeonEnter { map = new DungeonMap { templateId = 2, length = 3000, width = 2000 } });
        mapData.Init();
        DungeonResManager.Instance.Init();
        UpdateTickQueueHandler.Init();
        DRoadPointEffectManager.Instance.Init(rig.Root);
    }

    public void Dispose()
    {
        DMovePathManager.Instance.Destroy();
        DMiscManager.Instance.Destroy();
        DRoadPointEffectManager.Instance.Destroy();
        UpdateTickQueueHandler.Destroy();
        DungeonResManager.Instance.Destroy();
        rig.Dispose();
    }

    [Fact]
    public void MapRingsAreCreatedOnePerUpdate()
    {
        // The light must exist before Init, which finds it by its tag and sets its range, here
        // half of the map's length of 3000.
        var light = new SceneObject("Sun") { Tag = "Light" }.AddComponent<Light>();
        DMiscManager.Instance.Init(rig.Root);
        Assert.Equal(1500f, light.Range);
        var root = rig.Root.Find(nameof(DMiscManager))!;
        Assert.Equal(new Vector3(3000f, 1f, 2000f), root.Find(DungeonDefine.DGroundCompGOName)!.LocalScale);

        // Sizes and widths are divided by 100: { 2000, 30 } becomes scale 20 with width 0.3, and {
        // 4000, 20 } becomes 40 with 0.2. The border of 6000 comes last, as 60 with width 0. The
        // incomplete entry costs no update, since three updates give three rings.
        var ringRoot = root.Find(nameof(DMapComp))!;
        foreach (var (scale, width) in ((float, float)[])[(20f, 0.3f), (40f, 0.2f), (60f, 0f)])
        {
            UpdateTickQueueHandler.Update();
            // The newest ring is the last child, so it has to be read before the next update adds
            // another.
            var ring = ringRoot.GetChild(ringRoot.ChildCount - 1);
            Assert.Equal(new Vector3(scale), ring.LocalScale);
            var properties = new PropertyBlock();
            ring.Owner.GetComponent<Renderer>()!.GetPropertyBlock(properties);
            Assert.Equal(width, properties.GetFloat(Define.ShaderPropertyId_LineWidth), 0.001f);
        }

        Assert.Equal(3, ringRoot.ChildCount);
    }

    [Fact]
    public void OnlyOwnFleetsShowTheirPath()
    {
        var pathManager = DMovePathManager.Instance;
        pathManager.Init(rig.Root);
        pathManager.Refresh(Flying(1, Own));
        pathManager.Refresh(Flying(2, Other));
        pathManager.Update();

        var root = rig.Root.Find(nameof(DMovePathManager))!;
        var line = root.Find("1/SPMoveToSpecifiedPosHint_Pre/Line")!;
        // The line is as long as the path: √(300² + 400²) = 500.
        Assert.Equal(new Vector3(500f, 1f, 500f), line.LocalScale);
        // The fleet's node, named after its id, stands at the target and faces back to the start,
        // hence the direction (-0.6, 0, -0.8).
        Assert.Equal(new Vector3(300f, 0f, 400f), root.Find("1")!.Position);
        Assert.True(Vector3.Distance(new Vector3(-0.6f, 0f, -0.8f), root.Find("1")!.Forward) < 0.001f);
        // The other player's fleet gets a node as well, but nothing is placed below it.
        Assert.Equal(0, root.Find("2")!.ChildCount);

        var markerRoot = rig.Root.Find(nameof(DRoadPointEffectManager))!;
        Assert.Equal(
            new Vector3(300f, 0f, 400f),
            Assert.Single(Enumerable.Range(0, markerRoot.ChildCount).Select(markerRoot.GetChild)).Position);
        // Removing the fleet also removes its target marker. The node of fleet 2 stays, which
        // explains the remaining child. A frame runs before counting, so that removed objects are
        // gone from the scene.
        pathManager.Remove(1);
        rig.Run();
        Assert.Equal((1, 0), (root.ChildCount, markerRoot.ChildCount));
    }

    /// <summary>A fleet that flies from the middle of the map to a position 500 away.</summary>
    private static DungeonFleet Flying(int id, int roleId) => new()
    {
        entityId = id, roleId = roleId, status = FleetStatus.MOVE,
        moveTask = new DungeonMoveTask { fromPos = new DungeonPos(), toPos = new DungeonPos { x = 300f, y = 400f } },
    };
}
