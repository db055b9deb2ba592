using System.Numerics;
using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// What a player does in battles, as steps for stations. A battle doesn't wait: on a slow machine it may be over before all is
/// done, and then there is nothing left to do.
/// </summary>
internal static class Orders
{
    /// <summary>Seconds after which a player looks again what to do next.</summary>
    private const float Glance = 0.6f;

    private static Vector2 Middle => new(App.ScreenWidth / 2f, App.ScreenHeight / 2f);

    private static Vector2? OwnShip => Field.Own.Select(Field.Find).FirstOrDefault(static place => place is not null);

    private static Vector2? Enemy => Field.Enemies.Select(Field.Find).FirstOrDefault(static place => place is not null);

    /// <summary>The camera flies over the field.</summary>
    public static Task SeeOpening(Visitor visitor) => Visitor.Until("the flight into the battle", static () =>
        BattleCameraManager.Instance.IsExcuteCPBCS() && !FadeInAndOutPanel.IsFading());

    /// <summary>A device is shown in a battle of its own.</summary>
    public static async Task SeeShow(Visitor visitor)
    {
        await Visitor.Until("the show of a device", static () => Field.IsFighting);
        await Visitor.Rest(3f);
    }

    /// <summary>Closes a window by touching what lies beside it.</summary>
    public static Task TapBeside(Visitor visitor) => visitor.Tap(new Vector2(24f, Middle.Y));

    public static Task SkipOpening(Visitor visitor) => visitor.Tap(Middle);

    public static async Task SelectOne(Visitor visitor)
    {
        if (await Find("an own ship", static () => OwnShip) is { } ship)
        {
            await visitor.Tap(ship);
            await Visitor.Rest(Glance);
        }
    }

    /// <summary>Moves the selected ship before the fight.</summary>
    public static async Task DrawUp(Visitor visitor)
    {
        if (await Find("the handle of a ship", static () => Sight.Find("BattlePanel/BtnMove", toTouch: true)) is { } handle
            && SPSelectManager.Instance.GetSingleSelectedSP() is { } ship)
        {
            await visitor.Hold(handle);
            await visitor.Slide(Field.PointOf(ship.Position + ship.Forward * 60f));
            await visitor.Lift();
        }
    }

    /// <summary>Begins the fight, which lets go of all ships.</summary>
    public static async Task Begin(Visitor visitor)
    {
        if (await Find("the way to begin", static () => Sight.Find("BattlePanel/BtnBegin", toTouch: true)) is { } button)
        {
            await visitor.Tap(button);
        }

        await Visitor.Until("the fight", static () => Field.IsFighting && !SPSelectManager.Instance.HasSelected());
    }

    /// <summary>Slides over the entries of all ships.</summary>
    public static async Task SelectAll(Visitor visitor)
    {
        if (await Find("an own ship's entry", static () => EntryOf(Field.Own.FirstOrDefault())) is { } first
            && EntryOf(Field.Own.LastOrDefault()) is { } last)
        {
            await visitor.Hold(first);
            await visitor.Slide(last);
            await visitor.Lift();
        }
    }

    public static async Task Move(Visitor visitor)
    {
        if (await Find("free field before a ship", static () => Field.Own.Select(static ship =>
            Field.Find(ship.Position + ship.Forward * 150f)).FirstOrDefault(static place => place is not null)) is { } place)
        {
            await visitor.Tap(place);
        }
    }

    public static async Task Attack(Visitor visitor)
    {
        if (await Find("an enemy", static () => Enemy) is { } enemy)
        {
            await visitor.Tap(enemy);
        }
    }

    /// <summary>Holds the button of a device that several ships have, and draws the finger to an enemy.</summary>
    public static Func<Visitor, Task> Aim(DeviceSubTypeEnum kind) => async visitor =>
    {
        if (await Find("a device to be ready", () => ReadyDevices.FirstOrDefault(one => one.Kind == kind).Button) is { } button)
        {
            await visitor.Hold(button);
            await visitor.Slide(Enemy ?? Middle);
        }
    };

    public static Task Fire(Visitor visitor) => visitor.Lift();

    /// <summary>Uses what is ready by pressing its button.</summary>
    public static async Task UseDevices(Visitor visitor)
    {
        foreach (var (_, button) in ReadyDevices.ToList())
        {
            await visitor.Tap(button!.Value);
        }
    }

    /// <summary>Fights on until the battle is over: attacks whoever is left, and uses what is ready.</summary>
    public static async Task FightToTheEnd(Visitor visitor)
    {
        while (Field.IsFighting)
        {
            if (SPSelectManager.Instance.GetSelectedSPs().Count < Field.Own.Count())
            {
                await SelectAll(visitor);
            }
            else if (Enemy is { } enemy)
            {
                await visitor.Tap(enemy);
            }

            await UseDevices(visitor);
            await Visitor.Rest(Glance);
        }
    }

    /// <summary>Looks on for a while.</summary>
    public static Task Watch(Visitor visitor) => Visitor.Rest(2f);

    private static IEnumerable<(DeviceSubTypeEnum Kind, Vector2? Button)> ReadyDevices => Field.Own
        .SelectMany(static ship => ship.GetTacticalDevices() ?? [])
        .Where(static device => device.IsAvailable(isShowMsg: false))
        .Select(static device => device.m_deviceRData.m_subType).Distinct()
        .Select(static kind => (kind, Sight.Find($"OCMSkill_{(int)kind}/BtnSkill", toTouch: true)))
        .Where(static device => device.Item2 is not null);

    private static Vector2? EntryOf(Spaceship? ship) =>
        ship is null ? null : Sight.Find($"SPShotcutItem_SPEI({ship.EntityId})/BtnSPShotcut", toTouch: true);

    /// <summary>Waits until it is there; none once the time for it is over.</summary>
    private static async Task<Vector2?> Find(string what, Func<Vector2?> look)
    {
        var (isFighting, place) = (Field.IsFighting, default(Vector2?));
        await Visitor.Until(what, () => (place = look()) is not null || Field.IsFighting != isFighting);
        return place;
    }
}
