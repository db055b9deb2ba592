/*
 * Drives dungeon and legion war maps like a player, in actions that a playthrough step runs in
 * order. An action typically taps or presses through the visitor, polls the game until the effect
 * shows, then waits a fixed time. The actions keep no state: fleets, planets and positions are
 * looked up anew in the entity manager and projected to pixels by the current camera. Order
 * matters, since FlyToPlanet needs the own fleet that SendFleet brings in, and EnterGalaxy needs
 * the home that WaitForLegionMap waits for.
 */
using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient.Game;

/// <summary>Playthrough steps for maps.</summary>
internal static class MapSteps
{
    /// <summary>Waits until all elements of the map are visible.</summary>
    public static async Task WaitForElements(Visitor visitor)
    {
        // IsInit is checked first, because All is also true for a map without elements.
        await Visitor.WaitUntil("the map of a dungeon", static () =>
            DungeonManager.Instance.IsInit && Elements.All(static element => element.IsVisible));
        await visitor.WaitUntilVisible("DungeonMainPanel/btnBack");
    }

    /// <summary>Taps a planet and waits for the camera to reach it.</summary>
    public static async Task GoToPlanet(Visitor visitor)
    {
        await visitor.Tap(FindTapPosition(MapEntityType.RESOURCE)
            ?? throw new StuckException("No planet on the screen can be tapped."));
        // The planet must reach the middle third of the width: on a screen 1200 pixels wide, X
        // between 400 and 800. Height isn't checked, and no selection means waiting on.
        await Visitor.WaitUntil("the camera to reach a planet", static () =>
            DungeonManager.Instance.GetSelectedEntity() is { } planet
            && MathF.Abs(GetScreenPosition(planet).X - App.ScreenWidth / 2f) < App.ScreenWidth / 6f);
        await Visitor.WaitSeconds(1f);
    }

    /// <summary>Zooms in with two fingers.</summary>
    public static async Task Zoom(Visitor visitor)
    {
        var previousZoom = IMapCamera.Current.GetZoomRate(); // depends on the window's width
        // Each finger ends up to this far from the centre. At a width of 1200 they start at 480
        // and 720 and move towards 200 and 1000.
        await visitor.SpreadFingers(App.ScreenWidth / 3f);
        await Visitor.WaitUntil("the camera to zoom in", () => IMapCamera.Current.GetZoomRate() > previousZoom * 1.1f);
        await Visitor.WaitSeconds(1f);
    }

    /// <summary>Waits for the big map of a legion war, with the legion's home in the middle.</summary>
    public static Func<Visitor, Task> WaitForLegionMap(string panelName) => async visitor =>
    {
        await visitor.WaitUntilVisible($"{panelName}/fleet1");
        await Visitor.WaitUntil("the legion's home", static () => HomePosition is not null);
        await Visitor.WaitSeconds(3f);
    };

    /// <summary>Sends the first fleet to the war and selects it.</summary>
    public static async Task SendLegionFleet(Visitor visitor)
    {
        const string FleetButton = "LegionEntranceMainPanel/fleet1";
        await visitor.Press(FleetButton);
        // The second press must come after the fleet has arrived, as the same button first sends
        // the fleet and then selects it.
        await Visitor.WaitUntil("a fleet to join the war", static () =>
            LegionEntranceDataMgr.Instance.GetMyFleetCntInGalaxy(LegionEntranceDataMgr.Instance.GetBornGalaxyId()) > 0);
        await visitor.Press(FleetButton);
        await Visitor.WaitSeconds(0.5f);
    }

    /// <summary>Enters the legion's home galaxy.</summary>
    public static async Task EnterGalaxy(Visitor visitor)
    {
        await visitor.Tap(HomePosition ?? throw new StuckException("The legion's home can't be tapped."));
        await visitor.Press("LegionEntranceMainPanel/btnFirst");
        await Visitor.WaitUntil("the map of a galaxy", static () =>
            DungeonMgr.Instance.IsInit && Elements.All(static element => element.IsVisible));
        await visitor.WaitUntilVisible("LegionDungeonMainPanel/btnBack");
    }

    /// <summary>Lets the first fleet enter through the gate and selects it.</summary>
    public static async Task SendFleet(Visitor visitor)
    {
        await visitor.Press("DungeonMainPanel/fleet1");
        await Visitor.WaitUntil("a fleet to come out of the gate", static () => Own is not null);
        await Visitor.WaitSeconds(2.5f);
        await visitor.Press("DungeonMainPanel/fleet1");
        await Visitor.WaitSeconds(1f);
    }

    /// <summary>Sends the fleet to the nearest planet.</summary>
    public static async Task FlyToPlanet(Visitor visitor)
    {
        // Needs an own fleet and at least one planet, which both null-forgiving operators rely on.
        // Distances are measured in the world, not on the screen.
        var planet = Elements.Where(static element => element.m_dEntityType == MapEntityType.RESOURCE)
            .MinBy(static element => Vector3.Distance(element.Position, Own!.Position))!;
        await visitor.Tap(GetScreenPosition(planet));
        await visitor.Press("DungeonMainPanel/btnFirst");
        await Visitor.WaitUntil("the fleet to fly", static () => Own is null or { m_fleetStatus: FleetStatus.MOVE });
        await Visitor.WaitSeconds(3f);
    }

    public static Task WaitForLoading(Visitor visitor) => WaitForFleet("the fleet to load", FleetStatus.UP_RES, 3f);

    /// <summary>Attacks the nearest guard.</summary>
    public static async Task AttackGuard(Visitor visitor)
    {
        await Visitor.WaitUntil("a guard", static () => Guard is not null);
        // Guard searches again at each read, so the fleet found here is kept in a variable. If it
        // has gone meanwhile, no order is given.
        if (Guard is { } guard)
        {
            CSharpCallLuaPort.Instance.SelectDEntity(guard.m_entityId);
            await visitor.Press("DungeonMainPanel/btnFirst");
        }

        await WaitForFleet("the fleet to fight", FleetStatus.FIGHT, 5f);
    }

    /// <summary>
    /// A missing own fleet also counts as the end. Call this after AttackGuard, because it returns
    /// early if the fight hasn't begun.
    /// </summary>
    public static async Task WaitForFightEnd(Visitor visitor)
    {
        await Visitor.WaitUntil("the end of the fight", static () => Own is not { m_fleetStatus: FleetStatus.FIGHT });
        await Visitor.WaitSeconds(0.6f);
    }

    /// <summary>
    /// Ends on the status or when the own fleet no longer exists, so that a lost fleet doesn't run
    /// into the timeout.
    /// </summary>
    private static async Task WaitForFleet(string target, FleetStatus status, float seconds)
    {
        await Visitor.WaitUntil(target, () => Own is null || Own.m_fleetStatus == status);
        await Visitor.WaitSeconds(seconds);
    }

    /// <summary>
    /// Null while the map agent, the galaxy's data or its entity is missing. The position isn't
    /// checked against the edges of the screen.
    /// </summary>
    private static Vector2? HomePosition =>
        LegionEntranceManager.Instance.MapGalaxyAgent?.GetMapGalaxyData(LegionEntranceDataMgr.Instance.GetBornGalaxyId())
            is not null && DEntityManager.Instance.Get(LegionEntranceDataMgr.Instance.GetBornGalaxyId()) is { } home
            ? GetScreenPosition(home) : null;

    private static DFleet? Own => All.OfType<DFleet>().FirstOrDefault(static fleet => fleet.IsMainViewRole());

    /// <summary>
    /// Without an own fleet, distances count from the world's origin. MinBy returns null if there
    /// is no other fleet.
    /// </summary>
    private static DFleet? Guard => All.OfType<DFleet>().Where(static fleet => !fleet.IsMainViewRole())
        .MinBy(static fleet => Vector3.Distance(fleet.Position, Own?.Position ?? default));

    private static IEnumerable<DungeonElementBase> Elements => All.OfType<DungeonElementBase>();

    private static List<BaseDEntity> All
    {
        get
        {
            List<BaseDEntity> elements = [];
            DEntityManager.Instance.GetAllDEntityData(elements);
            return elements;
        }
    }

    /// <summary>Position of the rightmost element of a type that can be tapped. Null if there is none.</summary>
    private static Vector2? FindTapPosition(MapEntityType type)
    {
        var screenRect = new Rect(0f, 0f, App.ScreenWidth, App.ScreenHeight);
        // The cast to a nullable makes an empty result null instead of the point (0, 0). With a
        // width of 1200 and planets at X 300, 900 and 1400, the last is off the screen; if a
        // button covers 900, the result is 300.
        return Elements.Where(element => element.m_dEntityType == type).Select(GetScreenPosition)
            .Where(point => screenRect.Contains(point) && Fingers.GetUiHits(point).Count == 0)
            .OrderByDescending(static point => point.X).Select(static point => (Vector2?)point).FirstOrDefault();
    }

    private static Vector2 GetScreenPosition(BaseDEntity entity)
    {
        var viewportPoint = IMapCamera.Current.WorldToViewportPoint(entity.Position);
        return new Vector2(viewportPoint.X * App.ScreenWidth, viewportPoint.Y * App.ScreenHeight);
    }
}
