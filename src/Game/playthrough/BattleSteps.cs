using System.Numerics;
using FleetEngine;

namespace FleetClient.Game;

/// <summary>
/// Playthrough steps for battles. On a slow machine a battle may end before a step is done; the step then returns without an
/// error.
/// </summary>
internal static class BattleSteps
{
    /// <summary>Seconds between two decisions of the simulated player.</summary>
    private const float Glance = 0.6f;

    /// <summary>Distance to an enemy, in world units, at which devices are used.</summary>
    private const float Reach = 330f;

    /// <summary>Number of attempts per mission, as the simple tactics used here lose more often than not.</summary>
    private const int MostTries = 10;

    private static readonly DeviceSubTypeEnum[] shelters =
        [DeviceSubTypeEnum.ForceField, DeviceSubTypeEnum.EMP, DeviceSubTypeEnum.TacticalTorpedo];

    private static Vector2 Middle => new(App.ScreenWidth / 2f, App.ScreenHeight / 2f);

    private static Vector2? OwnShip =>
        BattlefieldQuery.Own.Select(BattlefieldQuery.Find).FirstOrDefault(static place => place is not null);

    private static Vector2? Enemy =>
        BattlefieldQuery.Enemies.Select(BattlefieldQuery.Find).FirstOrDefault(static place => place is not null);

    /// <summary>Waits for the camera flight at the start of a battle.</summary>
    public static Task SeeOpening(Visitor visitor) => Visitor.Until("the opening camera flight", static () =>
        BattleCameraManager.Instance.IsExcuteCPBCS() && !FadeInAndOutPanel.IsFading());

    /// <summary>Waits for the preview battle of a device and watches it.</summary>
    public static async Task SeeShow(Visitor visitor)
    {
        await Visitor.Until("the preview battle of a device", static () => BattlefieldQuery.IsFighting);
        await Visitor.Rest(3f);
    }

    /// <summary>Waits for the test flight of a ship and selects the ship.</summary>
    public static async Task SeeTrial(Visitor visitor)
    {
        await Visitor.Until("the test flight of a ship", static () => BattlefieldQuery.IsFighting);
        await SelectOne(visitor);
        await Visitor.Rest(5f);
    }

    /// <summary>Closes a panel by tapping beside it.</summary>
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

    /// <summary>Drags the selected ship to another position before the fight.</summary>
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

    /// <summary>Starts the fight, after closing the lesson that may be shown first. This also clears the selection.</summary>
    public static async Task Begin(Visitor visitor)
    {
        static Vector2? FindStart() => ScreenQuery.Find("BattlePanel/BtnBegin", toTouch: true);

        var start = await Find("the start button", FindStart);
        if (LessonToRead is { } lesson)
        {
            await visitor.Tap(lesson);
            await Visitor.Rest(Glance);
            start = await Find("the start button", FindStart);
        }

        if (start is { } button)
        {
            await visitor.Tap(button);
        }

        await Visitor.Until("the fight", static () => BattlefieldQuery.IsFighting && !SPSelectManager.Instance.HasSelected());
    }

    /// <summary>Selects all ships by dragging over their entries.</summary>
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
        if (await Find("free space in front of a ship", static () => BattlefieldQuery.Own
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

    /// <summary>Holds the button of a device and drags it to an enemy.</summary>
    public static Func<Visitor, Task> Aim(DeviceSubTypeEnum kind) => async visitor =>
    {
        if (await Find("a device to be ready", () => ReadyDevices.FirstOrDefault(one => one.Kind == kind).Button) is { } button)
        {
            await visitor.Hold(button);
            await visitor.Slide(Enemy ?? Middle);
        }
    };

    public static Task Fire(Visitor visitor) => visitor.Lift();

    /// <summary>Taps the buttons of all devices that are ready.</summary>
    public static async Task UseDevices(Visitor visitor)
    {
        foreach (var (_, button) in ReadyDevices.ToList())
        {
            await visitor.Tap(button!.Value);
        }
    }

    /// <summary>Starts a mission from its panel on the map, and begins the fight.</summary>
    public static async Task SetOut(Visitor visitor)
    {
        await visitor.Press("MapStarInfoPanel/btnFight");
        await SeeOpening(visitor);
        await SkipOpening(visitor);
        await Begin(visitor);
    }

    /// <summary>
    /// Drags the object that the tutorial points at, such as a device button or a ship, to the tutorial's target.
    /// </summary>
    public static Func<Visitor, Task> Draw(string thing) => async visitor =>
    {
        await visitor.See(thing);
        await visitor.Hold(ScreenQuery.Find(thing, toTouch: false)!.Value);
        await visitor.Slide(ScreenQuery.Find("GuidePanel/Goal", toTouch: false) ?? Middle);
        await visitor.Lift();
    };

    /// <summary>
    /// Fights until the battle ends: attacks the remaining enemies and uses devices when one is near. Closes tutorials.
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

    /// <summary>Fights until the battle is won; restarts the mission after each defeat.</summary>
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

    /// <summary>Lets the ships fly to their destination. Only uses devices that don't change their course.</summary>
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

    /// <summary>Upgrades each ship of the fleet once.</summary>
    public static async Task RaiseFleet(Visitor visitor)
    {
        for (var place = 1; place <= 4; place++)
        {
            await visitor.Press($"DockPanel/Place{place}");
            await visitor.Press("DockPanel/btnRaise");
            await Visitor.Rest(Glance);
        }
    }

    /// <summary>Watches the fight for some seconds and closes the tutorial that may appear.</summary>
    public static async Task SeeFight(Visitor visitor)
    {
        await Visitor.Rest(6f);
        await PassLesson(visitor);
        await Visitor.Rest(3f);
    }

    /// <summary>Watches the screen for two seconds without input.</summary>
    public static Task Watch(Visitor visitor) => Visitor.Rest(2f);

    private static IEnumerable<(DeviceSubTypeEnum Kind, Vector2? Button)> ReadyDevices => BattlefieldQuery.Own
        .SelectMany(static ship => ship.GetTacticalDevices() ?? [])
        .Where(static device => device.IsAvailable(isShowMsg: false))
        .Select(static device => device.m_deviceRData.m_subType).Distinct()
        .Select(static kind => (kind, ScreenQuery.Find($"OCMSkill_{(int)kind}/BtnSkill", toTouch: true)))
        .Where(static device => device.Item2 is not null);

    /// <summary>Position of the button that closes an open tutorial; null if none is open.</summary>
    private static Vector2? LessonToRead => ScreenQuery.Find("TeachPanel/btnGo", toTouch: true);

    private static bool IsEnemyNear => BattlefieldQuery.Enemies.Any(static enemy =>
        BattlefieldQuery.Own.Any(ship => Vector3.Distance(ship.Position, enemy.Position) < Reach));

    /// <summary>Runs a fight at four times the speed and draws only every 12th frame.</summary>
    private static async Task Hurry(Func<Task> fight)
    {
        var rate = App.TargetFrameRate;
        (Clock.Scale, ScreenOptions.DrawInterval, App.TargetFrameRate) = (4f, 12, 120);
        try
        {
            await fight();
        }
        finally
        {
            (Clock.Scale, ScreenOptions.DrawInterval, App.TargetFrameRate) = (1f, 1, rate);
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
    /// Waits for a position. Returns null if the fight starts or ends meanwhile, or if a tutorial opens, which pauses the
    /// fight and covers the screen.
    /// </summary>
    private static async Task<Vector2?> Find(string what, Func<Vector2?> look)
    {
        var (isFighting, place) = (BattlefieldQuery.IsFighting, default(Vector2?));
        await Visitor.Until(what, () =>
            (place = look()) is not null || BattlefieldQuery.IsFighting != isFighting || LessonToRead is not null);
        return place;
    }
}
