/*
 * Plays through maps by touch: looks around a dungeon, joins a legion war, and sends a fleet to
 * planets and guards. Each public member is an action for a visitor or, like SeeLegionMap, creates
 * one. Input goes through the visitor, while progress is read from the game's managers, so a wait
 * ends on the real state and not on what the screen shows. The private properties query those
 * managers at each read, and PointOf turns world positions into the pixels that taps need.
 * SendFleet has to come before FlyToPlanet, and Attack before SeeFightEnd.
 */
using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient.Game;

/// <summary>Playthrough steps for maps.</summary>
internal static class Maps
{
    /// <summary>Waits until all elements of the map are visible.</summary>
    public static async Task SeeAll(Visitor visitor)
    {
        await Visitor.Until("the map of a dungeon", static () =>
            DungeonManager.Instance.IsInit && Elements.All(static element => element.IsVisible));
        await visitor.See("DungeonMainPanel/btnBack");
    }

    /// <summary>Taps a planet and waits for the camera to reach it.</summary>
    public static async Task GoToPlanet(Visitor visitor)
    {
        // Fails at once instead of waiting if no planet is in view and uncovered, so the map
        // should have settled before, as after SeeAll.
        await visitor.Tap(PlaceOf(MapEntityType.RESOURCE)
            ?? throw new StuckException("No planet on the screen can be tapped."));
        await Visitor.Until("the camera to reach a planet", static () =>
            DungeonManager.Instance.GetSelectedEntity() is { } planet
            && MathF.Abs(PointOf(planet).X - App.ScreenWidth / 2f) < App.ScreenWidth / 6f);
        await Visitor.Rest(1f);
    }

    /// <summary>Zooms in with two fingers.</summary>
    public static async Task Zoom(Visitor visitor)
    {
        // Must be read before the gesture, because success is relative: from a rate of 2, the zoom
        // has to exceed 2.2.
        var before = IMapCamera.Current.GetZoomRate(); // depends on the window's width
        await visitor.Spread(App.ScreenWidth / 3f);
        await Visitor.Until("the camera to zoom in", () => IMapCamera.Current.GetZoomRate() > before * 1.1f);
        await Visitor.Rest(1f);
    }

    /// <summary>Waits for the big map of a legion war, with the legion's home in the middle.</summary>
    public static Func<Visitor, Task> SeeLegionMap(string panel) => async visitor =>
    {
        await visitor.See($"{panel}/fleet1");
        // The panel can be visible before the home's data and entity exist, and EnterGalaxy throws
        // if they are missing.
        await Visitor.Until("the legion's home", static () => PlaceOfHome is not null);
        await Visitor.Rest(3f);
    };

    /// <summary>Sends the first fleet to the war and selects it.</summary>
    public static async Task SendLegionFleet(Visitor visitor)
    {
        const string Fleet = "LegionEntranceMainPanel/fleet1";
        await visitor.Press(Fleet);
        await Visitor.Until("a fleet to join the war", static () =>
            LegionEntranceDataMgr.Instance.GetMyFleetCntInGalaxy(LegionEntranceDataMgr.Instance.GetBornGalaxyId()) > 0);
        await visitor.Press(Fleet);
        await Visitor.Rest(0.5f);
    }

    /// <summary>Enters the legion's home galaxy.</summary>
    public static async Task EnterGalaxy(Visitor visitor)
    {
        await visitor.Tap(PlaceOfHome ?? throw new StuckException("The legion's home can't be tapped."));
        await visitor.Press("LegionEntranceMainPanel/btnFirst");
        // This map reports its state through DungeonMgr, whereas SeeAll asks DungeonManager.
        await Visitor.Until("the map of a galaxy", static () =>
            DungeonMgr.Instance.IsInit && Elements.All(static element => element.IsVisible));
        await visitor.See("LegionDungeonMainPanel/btnBack");
    }

    /// <summary>Lets the first fleet enter through the gate and selects it.</summary>
    public static async Task SendFleet(Visitor visitor)
    {
        await visitor.Press("DungeonMainPanel/fleet1");
        // Own stays null until the fleet is an entity on the map; only then can the second press
        // select it.
        await Visitor.Until("a fleet to come out of the gate", static () => Own is not null);
        await Visitor.Rest(2.5f);
        await visitor.Press("DungeonMainPanel/fleet1");
        await Visitor.Rest(1f);
    }

    /// <summary>Sends the fleet to the nearest planet.</summary>
    public static async Task FlyToPlanet(Visitor visitor)
    {
        var planet = Elements.Where(static element => element.m_dEntityType == MapEntityType.RESOURCE)
            .MinBy(static element => Vector3.Distance(element.Position, Own!.Position))!;
        await visitor.Tap(PointOf(planet));
        await visitor.Press("DungeonMainPanel/btnFirst");
        // The null case ends the wait if the fleet has disappeared, since its status could then no
        // longer become MOVE.
        await Visitor.Until("the fleet to fly", static () => Own is null or { m_fleetStatus: FleetStatus.MOVE });
        await Visitor.Rest(3f);
    }

    /// <summary>
    /// The visitor isn't used, but the parameter gives the method the signature that playthrough
    /// actions share.
    /// </summary>
    public static Task SeeLoading(Visitor visitor) => SeeFleet("the fleet to load", FleetStatus.UP_RES, 3f);

    /// <summary>Attacks the nearest guard.</summary>
    public static async Task Attack(Visitor visitor)
    {
        await Visitor.Until("a guard", static () => Guard is not null);
        if (Guard is { } guard)
        {
            // Selecting by entity id needs no tap, so the guard's position on the screen doesn't
            // matter here.
            CSharpCallLuaPort.Instance.SelectDEntity(guard.m_entityId);
            await visitor.Press("DungeonMainPanel/btnFirst");
        }

        await SeeFleet("the fleet to fight", FleetStatus.FIGHT, 5f);
    }

    public static async Task SeeFightEnd(Visitor visitor)
    {
        // The negated pattern also matches null, so a fleet that was lost in the fight ends the
        // wait too.
        await Visitor.Until("the end of the fight", static () => Own is not { m_fleetStatus: FleetStatus.FIGHT });
        await Visitor.Rest(0.6f);
    }

    private static async Task SeeFleet(string what, FleetStatus status, float seconds)
    {
        await Visitor.Until(what, () => Own is null || Own.m_fleetStatus == status);
        await Visitor.Rest(seconds);
    }

    private static Vector2? PlaceOfHome =>
        LegionEntranceManager.Instance.MapGalaxyAgent?.GetMapGalaxyData(LegionEntranceDataMgr.Instance.GetBornGalaxyId())
            is not null && DEntityManager.Instance.Get(LegionEntranceDataMgr.Instance.GetBornGalaxyId()) is { } home
            ? PointOf(home) : null;

    private static DFleet? Own => All.OfType<DFleet>().FirstOrDefault(static fleet => fleet.IsMainViewRole());

    /// <summary>
    /// Own is evaluated again for each fleet compared, and each time it fetches the whole entity
    /// list.
    /// </summary>
    private static DFleet? Guard => All.OfType<DFleet>().Where(static fleet => !fleet.IsMainViewRole())
        .MinBy(static fleet => Vector3.Distance(fleet.Position, Own?.Position ?? default));

    private static IEnumerable<DungeonElementBase> Elements => All.OfType<DungeonElementBase>();

    /// <summary>
    /// Builds a new list per read, so callers may filter it freely, but two reads in one method can
    /// differ.
    /// </summary>
    private static List<BaseDEntity> All
    {
        get
        {
            List<BaseDEntity> all = [];
            DEntityManager.Instance.GetAllDEntityData(all);
            return all;
        }
    }

    /// <summary>Position of the rightmost element of a type that can be tapped. Null if there is none.</summary>
    private static Vector2? PlaceOf(MapEntityType type)
    {
        var screen = new Rect(0f, 0f, App.ScreenWidth, App.ScreenHeight);
        return Elements.Where(element => element.m_dEntityType == type).Select(PointOf)
            .Where(point => screen.Contains(point) && Fingers.GetUiHits(point).Count == 0)
            .OrderByDescending(static point => point.X).Select(static point => (Vector2?)point).FirstOrDefault();
    }

    private static Vector2 PointOf(BaseDEntity entity)
    {
        // Viewport coordinates are fractions of the screen: 0.5 at a width of 1200 gives 600.
        // Nothing is clamped, so 1.2 gives 1440, which PlaceOf then filters out.
        var point = IMapCamera.Current.WorldToViewportPoint(entity.Position);
        return new Vector2(point.X * App.ScreenWidth, point.Y * App.ScreenHeight);
    }
}
