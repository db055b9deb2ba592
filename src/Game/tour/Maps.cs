using System.Numerics;
using FleetEngine;
using PB;

namespace FleetClient.Game;

/// <summary>What a player does on maps, as steps for stations.</summary>
internal static class Maps
{
    /// <summary>Everything on the map appears, one after the other.</summary>
    public static async Task SeeAll(Visitor visitor)
    {
        await Visitor.Until("the map of a dungeon", static () =>
            DungeonManager.Instance.IsInit && Elements.All(static element => element.IsVisible));
        await visitor.See("DungeonMainPanel/btnBack");
    }

    /// <summary>The camera goes to the planet that was touched.</summary>
    public static async Task GoToPlanet(Visitor visitor)
    {
        await visitor.Tap(PlaceOf(MapEntityType.RESOURCE)
            ?? throw new StuckException("There is no planet on the screen that could be touched."));
        await Visitor.Until("the camera to reach a planet", static () =>
            DungeonManager.Instance.GetSelectedEntity() is { } planet
            && MathF.Abs(PointOf(planet).X - App.ScreenWidth / 2f) < App.ScreenWidth / 6f);
        await Visitor.Rest(1f);
    }

    private static IEnumerable<DungeonElementBase> Elements
    {
        get
        {
            List<BaseDEntity> all = [];
            DEntityManager.Instance.GetAllDEntityData(all);
            return all.OfType<DungeonElementBase>();
        }
    }

    /// <summary>The one of a kind that is farthest to the right, and that a finger can reach.</summary>
    private static Vector2? PlaceOf(MapEntityType type)
    {
        var screen = new Rect(0f, 0f, App.ScreenWidth, App.ScreenHeight);
        return Elements.Where(element => element.m_dEntityType == type).Select(PointOf)
            .Where(point => screen.Contains(point) && Fingers.HitsAt(point).Count == 0)
            .OrderByDescending(static point => point.X).Select(static point => (Vector2?)point).FirstOrDefault();
    }

    private static Vector2 PointOf(BaseDEntity entity)
    {
        var point = IMapCamera.Current.WorldToViewportPoint(entity.Position);
        return new Vector2(point.X * App.ScreenWidth, point.Y * App.ScreenHeight);
    }
}
