/*
 * Sets up the singletons that a map test needs and replaces the game's Lua side with stubs that
 * write their calls into the global table `heard`. The constructor starts the scripts before the
 * managers, and Dispose takes everything down in the reverse order. A test typically adds a camera
 * and entities, hooks its own update code in with Tick, taps the map, and reads the outcome with
 * TakeCalls. Because the managers are shared singletons, a rig must be disposed before the next
 * one is built.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using FleetEngine;
using PB;

namespace FleetClient.Tests.Maps;

/// <summary>
/// An empty map with a camera, the ground, and scripts that record their calls. The border is 1000 from the middle.
/// </summary>
internal sealed class MapRig : IDisposable
{
    private readonly ScriptContent scripts = new();

    public MapRig()
    {
        // `hear` is local, but it looks up the global `heard` on each call, which is why TakeCalls
        // can start afresh by assigning a new table. The unused first parameter `_` takes the port
        // table itself. Positions are rounded to whole numbers so that tests can compare them as
        // text.
        scripts.Start("""
            heard, state = {}, 0
            local function hear(what) table.insert(heard, what) end
            CSharpCallLuaPort = {
              GetRoleId = function() return 7 end,
              SelectDEntity = function(_, id) hear("choose " .. id) end,
              ClickGroundPos = function(_, pos) hear(string.format("ground %.0f %.0f", pos.x, pos.z)) end,
              DungeonDragBenin = function() hear("drag") end,
              GetSelectMeFleetEI = function() return 0 end,
              OnSelectLegionEEntity = function(_, id, isGalaxy, isDouble)
                hear(string.format("legion %d %s %s", id, isGalaxy, isDouble))
              end,
            }
            DungeonTemplateStorage = { GetData = function(_, id)
              return { id = id, templateId = id, length = 2000, width = 2000, circleBorderLine = 2000 }
            end }
            """);
        CSharpCallLuaPort.Instance.Init();
        var canvas = new SceneObject("UIRoot");
        canvas.AddComponent<Canvas>();
        canvas.AddComponent<CanvasScaler>().DesignSize = new Vector2(2080f, 1170f);
        Run();
        SceneFitManager.Instance.Init();
        // This map has no elements or fleets, so the entities in a test are those it adds itself.
        DungeonRDataManager.Instance.SetS2CDungeonEnter(new S2CDungeonEnter { map = new DungeonMap { templateId = 1 } });
        DungeonRDataManager.Instance.Init();
        DScreenManager.Instance.Init();
        DEntityManager.Instance.Init();
        DObjectPoolManager.Instance.Init(Root);
        // The ground is centred on the origin and reaches 4500 units each way, well past the
        // border at 1000, so a tap outside the border still has ground to hit. Its top lies at y =
        // 0.5.
        AddCollider(DungeonDefine.DGroundCompGOName, default, new Vector3(9000f, 1f, 9000f)).IsTrigger = true;
    }

    /// <summary>
    /// Property initialisers run before the constructor body, so the root exists when the object
    /// pool receives it.
    /// </summary>
    public Transform Root { get; } = new SceneObject("Map").Transform;

    public HeadlessInput Input => (HeadlessInput)scripts.Shell.Engine.Services.Input;

    /// <summary>Returns the calls recorded since the last time.</summary>
    public static string[] TakeCalls()
    {
        // The values are copied before the table is replaced. A second call straight afterwards
        // returns an empty array.
        var calls = ScriptContent.Global("heard").GetValues<string>().ToArray();
        Run("heard = {}");
        return calls;
    }

    /// <summary>Runs Lua code.</summary>
    public static void Run(string script) => LuaManager.Instance.MyLuaEnv!.Run(ClientServicesFixture.Text(script), "test");

    /// <summary>
    /// The constructor does not call this, so a test that needs a camera has to add it.
    /// </summary>
    public static Camera AddCamera(string name = "BattleCamera")
    {
        var camera = new SceneObject(name).AddComponent<Camera>();
        (camera.FieldOfView, camera.Far) = (40f, 10_000f);
        return camera;
    }

    /// <summary>
    /// Only registers the two actions; they run in the frames that Run, Tap or WaitUntil produce
    /// afterwards.
    /// </summary>
    public void Tick(Action update, Action lateUpdate)
    {
        scripts.Shell.Engine.AddSystem(FramePhase.Update, update);
        scripts.Shell.Engine.AddSystem(FramePhase.LateUpdate, lateUpdate);
    }

    /// <summary>Adds an entity that can be tapped.</summary>
    public static BaseDEntity Add(int id, MapEntityType type, Vector3 position, float size = 80f)
    {
        var entity = new BaseDEntity(id, type);
        // The entity and its collision component are linked here by nothing but the shared id, so
        // both must get the same value.
        _ = new DCollisionComp(id, AddCollider($"{type}", position, new Vector3(size)).Owner.AddComponent<DCollisionMC>());
        DEntityManager.Instance.Add(entity);
        return entity;
    }

    public void Run(int frames = 1, double seconds = 1.0 / 60.0) => scripts.Shell.RunFrames(frames, seconds);

    /// <summary>Runs frames until a condition holds that depends on other threads.</summary>
    public void WaitUntil(
        Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string conditionText = "") =>
        scripts.Shell.WaitUntil(condition, conditionText: conditionText);

    /// <summary>Taps the screen at a position of the map.</summary>
    public void Tap(Vector3 position)
    {
        // Viewport coordinates go from 0 to 1, so they are scaled to pixels: 0.5 becomes half the
        // screen width. The depth is multiplied away. A frame runs between touch and lift, so that
        // press and release are seen in different frames.
        var screenPoint = IMapCamera.Current.WorldToViewportPoint(position) * new Vector3(App.ScreenWidth, App.ScreenHeight, 0f);
        Input.Touch(0, screenPoint.X, screenPoint.Y);
        Run();
        Input.LiftFinger(0);
        Run();
    }

    /// <summary>Adds template files to the content.</summary>
    public void AddTemplates(params IEnumerable<(string Path, string Json)> templates) =>
        scripts.Shell.AddAssets(templates.Select(static template => (template.Path, ClientServicesFixture.Text(template.Json))));

    public void ExpectError(string messagePart) => scripts.Shell.ExpectError(messagePart);

    public void Dispose()
    {
        DObjectPoolManager.Instance.Destroy();
        DEntityManager.Instance.Destroy();
        DScreenManager.Instance.Destroy();
        DungeonRDataManager.Instance.Destroy();
        SceneFitManager.Instance.Destroy();
        CSharpCallLuaPort.Instance.Destroy();
        scripts.Dispose();
    }

    private static BoxCollider AddCollider(string name, Vector3 position, Vector3 size)
    {
        // The ground and the entities are both made here and thus share the battle layer.
        var sceneObject = new SceneObject(name) { Layer = Define.LayerIntBattle };
        sceneObject.Transform.Position = position;
        var box = sceneObject.AddComponent<BoxCollider>();
        box.Size = size;
        return box;
    }
}
