using System.Numerics;
using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// What a player does in battles, as steps for stations. A battle doesn't wait: on a slow machine it may be over before all is
/// done, and then there is nothing left to do.
/// </summary>
internal static class BattleSteps
{
    /// <summary>Seconds after which a player looks again what to do next.</summary>
    private const float Glance = 0.6f;

    /// <summary>How near an enemy has to be for a device to be worth its use.</summary>
    private const float Reach = 330f;

    /// <summary>Often enough for a mission that is lost more often than not by such a simple hand.</summary>
    private const int MostTries = 10;

    private static readonly DeviceSubTypeEnum[] shelters =
        [DeviceSubTypeEnum.ForceField, DeviceSubTypeEnum.EMP, DeviceSubTypeEnum.TacticalTorpedo];

    private static Vector2 Middle => new(App.ScreenWidth / 2f, App.ScreenHeight / 2f);

    private static Vector2? OwnShip =>
        BattlefieldQuery.Own.Select(BattlefieldQuery.Find).FirstOrDefault(static place => place is not null);

    private static Vector2? Enemy =>
        BattlefieldQuery.Enemies.Select(BattlefieldQuery.Find).FirstOrDefault(static place => place is not null);

    /// <summary>The camera flies over the field.</summary>
    public static Task SeeOpening(Visitor visitor) => Visitor.Until("the flight into the battle", static () =>
        BattleCameraManager.Instance.IsExcuteCPBCS() && !FadeInAndOutPanel.IsFading());

    /// <summary>A device is shown in a battle of its own.</summary>
    public static async Task SeeShow(Visitor visitor)
    {
        await Visitor.Until("the show of a device", static () => BattlefieldQuery.IsFighting);
        await Visitor.Rest(3f);
    }

    /// <summary>A ship flies alone, and fires at targets.</summary>
    public static async Task SeeTrial(Visitor visitor)
    {
        await Visitor.Until("the trial of a ship", static () => BattlefieldQuery.IsFighting);
        await SelectOne(visitor);
        await Visitor.Rest(5f);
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
        if (await Find("the handle of a ship", static () => ScreenQuery.Find("BattlePanel/BtnMove", toTouch: true)) is { } handle
            && SPSelectManager.Instance.GetSingleSelectedSP() is { } ship)
        {
            await visitor.Hold(handle);
            await visitor.Slide(BattlefieldQuery.PointOf(ship.Position + ship.Forward * 60f));
            await visitor.Lift();
        }
    }

    /// <summary>Begins the fight, which lets go of all ships.</summary>
    public static async Task Begin(Visitor visitor)
    {
        if (await Find("the way to begin", static () => ScreenQuery.Find("BattlePanel/BtnBegin", toTouch: true)) is { } button)
        {
            await visitor.Tap(button);
        }

        await Visitor.Until("the fight", static () => BattlefieldQuery.IsFighting && !SPSelectManager.Instance.HasSelected());
    }

    /// <summary>Slides over the entries of all ships.</summary>
    public static async Task SelectAll(Visitor visitor)
    {
        if (await Find("an own ship's entry", static () => EntryOf(BattlefieldQuery.Own.FirstOrDefault())) is { } first
            && EntryOf(BattlefieldQuery.Own.LastOrDefault()) is { } last)
        {
            await visitor.Hold(first);
            await visitor.Slide(last);
            await visitor.Lift();
        }
    }

    public static async Task Move(Visitor visitor)
    {
        if (await Find("free field before a ship", static () => BattlefieldQuery.Own
            .Select(static ship => BattlefieldQuery.Find(ship.Position + ship.Forward * 150f))
            .FirstOrDefault(static place => place is not null)) is { } place)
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

    /// <summary>From the map's window of a mission into the fight.</summary>
    public static async Task SetOut(Visitor visitor)
    {
        await visitor.Press("MapStarInfoPanel/btnFight");
        await SeeOpening(visitor);
        await SkipOpening(visitor);
        await Begin(visitor);
    }

    /// <summary>Draws what the lesson points at onto its goal: the button of a device, or a ship.</summary>
    public static Func<Visitor, Task> Draw(string thing) => async visitor =>
    {
        await visitor.See(thing);
        await visitor.Hold(ScreenQuery.Find(thing, toTouch: false)!.Value);
        await visitor.Slide(ScreenQuery.Find("GuidePanel/Goal", toTouch: false) ?? Middle);
        await visitor.Lift();
    };

    /// <summary>
    /// Fights on until the battle is over: attacks whoever is left, and uses what is ready when somebody is near. Lessons that
    /// come up are left out.
    /// </summary>
    public static Task FightToTheEnd(Visitor visitor) => Hurry(async () =>
    {
        while (BattlefieldQuery.IsFighting)
        {
            await PassLesson(visitor);
            if (SPSelectManager.Instance.GetSelectedSPs().Count < BattlefieldQuery.Own.Count())
            {
                await SelectAll(visitor);
            }
            else if (IsEnemyNear)
            {
                await UseDevices(visitor);
            }
            else if (Enemy is { } enemy)
            {
                await visitor.Tap(enemy);
            }

            await Visitor.Rest(Glance);
        }
    });

    /// <summary>The same, and once more whenever the mission was lost.</summary>
    public static async Task Win(Visitor visitor)
    {
        for (var tries = 1; ; tries++)
        {
            await FightToTheEnd(visitor);
            await visitor.See("SettlementPanel/btnBack");
            if (ScreenQuery.Find("SettlementPanel/Victory", toTouch: false) is not null)
            {
                return;
            }

            if (tries == MostTries)
            {
                throw new StuckException($"The mission was lost {tries} times.");
            }

            await visitor.Press("SettlementPanel/btnBack");
            await SetOut(visitor);
        }
    }

    /// <summary>Lets the ships fly where they were sent, with all that helps on the way and doesn't lead them off it.</summary>
    public static Task FlyOn(Visitor visitor) => Hurry(async () =>
    {
        while (BattlefieldQuery.IsFighting)
        {
            foreach (var (kind, button) in ReadyDevices.ToList())
            {
                if (kind == DeviceSubTypeEnum.Thruster || IsEnemyNear && shelters.Contains(kind))
                {
                    await visitor.Tap(button!.Value);
                }
            }

            await Visitor.Rest(Glance);
        }
    });

    /// <summary>Raises each ship of the fleet once.</summary>
    public static async Task RaiseFleet(Visitor visitor)
    {
        for (var place = 1; place <= 4; place++)
        {
            await visitor.Press($"DockPanel/Place{place}");
            await visitor.Press("DockPanel/btnRaise");
            await Visitor.Rest(Glance);
        }
    }

    /// <summary>Looks on for a while, without the lesson that may come up.</summary>
    public static async Task SeeFight(Visitor visitor)
    {
        await Visitor.Rest(6f);
        await PassLesson(visitor);
        await Visitor.Rest(3f);
    }

    /// <summary>Looks on for a while.</summary>
    public static Task Watch(Visitor visitor) => Visitor.Rest(2f);

    private static IEnumerable<(DeviceSubTypeEnum Kind, Vector2? Button)> ReadyDevices => BattlefieldQuery.Own
        .SelectMany(static ship => ship.GetTacticalDevices() ?? [])
        .Where(static device => device.IsAvailable(isShowMsg: false))
        .Select(static device => device.m_deviceRData.m_subType).Distinct()
        .Select(static kind => (kind, ScreenQuery.Find($"OCMSkill_{(int)kind}/BtnSkill", toTouch: true)))
        .Where(static device => device.Item2 is not null);

    /// <summary>The button that closes it.</summary>
    private static Vector2? LessonToRead => ScreenQuery.Find("TeachPanel/btnGo", toTouch: true);

    private static bool IsEnemyNear => BattlefieldQuery.Enemies.Any(static enemy =>
        BattlefieldQuery.Own.Any(ship => Vector3.Distance(ship.Position, enemy.Position) < Reach));

    /// <summary>Nobody wants to wait for a fight that isn't looked at: it goes faster, and few of its frames are drawn.</summary>
    private static async Task Hurry(Func<Task> fight)
    {
        var rate = App.TargetFrameRate;
        (Clock.Scale, ScreenOptions.DrawEvery, App.TargetFrameRate) = (4f, 12, 120);
        try
        {
            await fight();
        }
        finally
        {
            (Clock.Scale, ScreenOptions.DrawEvery, App.TargetFrameRate) = (1f, 1, rate);
        }
    }

    private static async Task PassLesson(Visitor visitor)
    {
        if ((ScreenQuery.Find("GuidePanel/btnSkip", toTouch: true) ?? LessonToRead) is { } button)
        {
            await visitor.Tap(button);
        }
    }

    private static Vector2? EntryOf(Spaceship? ship) =>
        ship is null ? null : ScreenQuery.Find($"SPShotcutItem_SPEI({ship.EntityId})/BtnSPShotcut", toTouch: true);

    /// <summary>
    /// Waits until it is there; none once the time for it is over, or when a lesson to read has come up, which covers all and
    /// stops the fight.
    /// </summary>
    private static async Task<Vector2?> Find(string what, Func<Vector2?> look)
    {
        var (isFighting, place) = (BattlefieldQuery.IsFighting, default(Vector2?));
        await Visitor.Until(what, () =>
            (place = look()) is not null || BattlefieldQuery.IsFighting != isFighting || LessonToRead is not null);
        return place;
    }
}
