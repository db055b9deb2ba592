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
    private const float DecisionInterval = 0.6f;

    /// <summary>Distance to an enemy, in world units, at which devices are used.</summary>
    private const float Reach = 330f;

    /// <summary>Number of attempts per mission, as the simple tactics used here lose more often than not.</summary>
    private const int MaxAttempts = 10;

    private static readonly DeviceSubTypeEnum[] defensiveDevices =
        [DeviceSubTypeEnum.ForceField, DeviceSubTypeEnum.EMP, DeviceSubTypeEnum.TacticalTorpedo];

    private static Vector2 Middle => new(App.ScreenWidth / 2f, App.ScreenHeight / 2f);

    private static Vector2? OwnShipPosition =>
        BattlefieldQuery.Own.Select(BattlefieldQuery.FindTapPosition).FirstOrDefault(static position => position is not null);

    private static Vector2? EnemyPosition =>
        BattlefieldQuery.Enemies.Select(BattlefieldQuery.FindTapPosition).FirstOrDefault(static position => position is not null);

    /// <summary>Position of a ship that the mission requires to be destroyed. Null if all able ships attack it.</summary>
    private static Vector2? MissionTargetPosition => BattlefieldQuery.MissionTargets
        .Where(static target => BattlefieldQuery.Own.Any(ship => ship.GetTargetSP() != target && !ship.IsRidicule()))
        .Select(BattlefieldQuery.FindTapPosition).FirstOrDefault(static position => position is not null);

    /// <summary>Waits for the camera flight at the start of a battle.</summary>
    public static Task WaitForOpening(Visitor visitor) => Visitor.WaitUntil("the opening camera flight", static () =>
        BattleCameraManager.Instance.IsExcuteCPBCS() && !FadeInAndOutPanel.IsFading());

    /// <summary>Waits for the preview battle of a device and watches it.</summary>
    public static async Task WatchDevicePreview(Visitor visitor)
    {
        await Visitor.WaitUntil("the preview battle of a device", static () => BattlefieldQuery.IsFighting);
        await Visitor.WaitSeconds(3f);
    }

    /// <summary>Waits for the test flight of a ship and selects the ship.</summary>
    public static async Task WatchTestFlight(Visitor visitor)
    {
        await Visitor.WaitUntil("the test flight of a ship", static () => BattlefieldQuery.IsFighting);
        await SelectShip(visitor);
        await Visitor.WaitSeconds(5f);
    }

    /// <summary>Closes a panel by tapping beside it.</summary>
    public static Task TapBesidePanel(Visitor visitor) => visitor.Tap(new Vector2(24f, Middle.Y));

    public static Task SkipOpening(Visitor visitor) => visitor.Tap(Middle);

    public static async Task SelectShip(Visitor visitor)
    {
        if (await WaitForPosition("an own ship", static () => OwnShipPosition) is { } ship)
        {
            await visitor.Tap(ship);
            await Visitor.WaitSeconds(DecisionInterval);
        }
    }

    /// <summary>Drags the selected ship to another position before the fight.</summary>
    public static async Task PlaceShip(Visitor visitor)
    {
        if (await WaitForPosition(
            "the handle of a ship", static () => ScreenQuery.Find("BattlePanel/BtnMove", mustBeTouchable: true)) is { } handle
            && SPSelectManager.Instance.GetSingleSelectedSP() is { } ship)
        {
            await visitor.PressAndHold(handle);
            await visitor.MoveFinger(BattlefieldQuery.GetScreenPosition(ship.Position + ship.Forward * 60f));
            await visitor.LiftFinger();
        }
    }

    /// <summary>Starts the fight. This also clears the selection.</summary>
    public static async Task StartFight(Visitor visitor)
    {
        if (await WaitForPosition("the start button", static () =>
            ScreenQuery.Find("BattlePanel/BtnBegin", mustBeTouchable: true)) is { } button)
        {
            await visitor.Tap(button);
        }

        await Visitor.WaitUntil("the fight", static () => BattlefieldQuery.IsFighting && !SPSelectManager.Instance.HasSelected());
    }

    /// <summary>Selects all ships by dragging over their entries.</summary>
    public static async Task SelectAll(Visitor visitor)
    {
        await WaitForPosition("an own ship's entry", static () => GetEntryPosition(BattlefieldQuery.Own.FirstOrDefault()));
        await TrySelectAll(visitor);
    }

    /// <summary>Holds the button of a device and drags it to an enemy.</summary>
    public static Func<Visitor, Task> AimDevice(DeviceSubTypeEnum deviceType) => async visitor =>
    {
        if (await WaitForPosition(
            "a device to be ready", () => ReadyDevices.FirstOrDefault(device => device.Kind == deviceType).Button) is { } button)
        {
            await visitor.PressAndHold(button);
            await visitor.MoveFinger(EnemyPosition ?? Middle);
        }
    };

    public static Task Fire(Visitor visitor) => visitor.LiftFinger();

    /// <summary>Taps the buttons of all devices that are ready.</summary>
    public static async Task UseDevices(Visitor visitor)
    {
        foreach (var (_, button) in ReadyDevices.ToList())
        {
            await visitor.Tap(button!.Value);
        }
    }

    /// <summary>Starts a mission from its panel on the map, and begins the fight.</summary>
    public static async Task StartExpedition(Visitor visitor)
    {
        await visitor.Press("MapStarInfoPanel/btnFight");
        await WaitForOpening(visitor);
        await SkipOpening(visitor);
        await StartFight(visitor);
    }

    /// <summary>
    /// Drags the object that the tutorial points at, such as a device button or a ship, to the tutorial's target.
    /// </summary>
    public static Func<Visitor, Task> DragToGoal(string path) => async visitor =>
    {
        await visitor.WaitUntilVisible(path);
        await visitor.PressAndHold(ScreenQuery.Find(path, mustBeTouchable: false)!.Value);
        await visitor.MoveFinger(ScreenQuery.Find("GuidePanel/Goal", mustBeTouchable: false) ?? Middle);
        await visitor.LiftFinger();
    };

    /// <summary>
    /// Fights until the battle ends: attacks the mission's targets and the remaining enemies, and uses devices when one is
    /// near. Closes tutorials.
    /// </summary>
    public static Task FightUntilEnd(Visitor visitor) => RunFast(async () =>
    {
        while (BattlefieldQuery.IsFighting)
        {
            if (SkipLessonButton is not null)
            {
                await CloseTutorial(visitor); // the fight may end meanwhile
            }
            else if (SPSelectManager.Instance.GetSelectedSPs().Count < BattlefieldQuery.Own.Count())
            {
                await TrySelectAll(visitor); // a lesson may cover the entries at any moment
            }
            else if (MissionTargetPosition is { } target)
            {
                await visitor.Tap(target);
            }
            else if (IsEnemyNear)
            {
                await UseDevices(visitor);
            }
            else if (EnemyPosition is { } enemy)
            {
                await visitor.Tap(enemy);
            }

            await Visitor.WaitSeconds(DecisionInterval);
        }
    });

    /// <summary>Fights until the battle is won; restarts the mission after each defeat.</summary>
    public static async Task WinMission(Visitor visitor)
    {
        for (var attempt = 1; ; attempt++)
        {
            await FightUntilEnd(visitor);
            await visitor.WaitUntilVisible("SettlementPanel/btnBack");
            if (ScreenQuery.Find("SettlementPanel/Victory", mustBeTouchable: false) is not null)
            {
                return;
            }

            if (attempt == MaxAttempts)
            {
                throw new StuckException($"The mission was lost {attempt} times.");
            }

            await visitor.Press("SettlementPanel/btnBack");
            await StartFight(visitor);
        }
    }

    /// <summary>Lets the ships fly to their destination. Only uses devices that don't change their course.</summary>
    public static Task FlyUntilEnd(Visitor visitor) => RunFast(async () =>
    {
        while (BattlefieldQuery.IsFighting)
        {
            foreach (var (deviceType, button) in ReadyDevices.ToList())
            {
                if (deviceType == DeviceSubTypeEnum.Thruster || IsEnemyNear && defensiveDevices.Contains(deviceType))
                {
                    await visitor.Tap(button!.Value);
                }
            }

            await Visitor.WaitSeconds(DecisionInterval);
        }
    });

    /// <summary>Upgrades each ship of the fleet once.</summary>
    public static async Task UpgradeFleet(Visitor visitor)
    {
        for (var index = 1; index <= 4; index++)
        {
            await visitor.Press($"DockPanel/Place{index}");
            await visitor.Press("DockPanel/btnRaise");
            await Visitor.WaitSeconds(DecisionInterval);
        }
    }

    /// <summary>Watches the fight for some seconds and closes the tutorial that may appear.</summary>
    public static async Task WatchFight(Visitor visitor)
    {
        await Visitor.WaitSeconds(6f);
        await CloseTutorial(visitor);
        await Visitor.WaitSeconds(3f);
    }

    /// <summary>Watches the screen for two seconds without input.</summary>
    public static Task Watch(Visitor visitor) => Visitor.WaitSeconds(2f);

    private static IEnumerable<(DeviceSubTypeEnum Kind, Vector2? Button)> ReadyDevices => BattlefieldQuery.Own
        .SelectMany(static ship => ship.GetTacticalDevices() ?? [])
        .Where(static device => device.IsAvailable(isShowMsg: false))
        .Select(static device => device.m_deviceRData.m_subType).Distinct()
        .Select(static deviceType => (
            deviceType, ScreenQuery.Find($"OCMSkill_{(int)deviceType}/BtnSkill", mustBeTouchable: true)))
        .Where(static device => device.Item2 is not null);

    private static bool IsEnemyNear => BattlefieldQuery.Enemies.Any(static enemy =>
        BattlefieldQuery.Own.Any(ship => Vector3.Distance(ship.Position, enemy.Position) < Reach));

    /// <summary>Runs a fight at four times the speed and draws only every 12th frame.</summary>
    private static async Task RunFast(Func<Task> fight)
    {
        var frameRate = App.TargetFrameRate;
        (Clock.Scale, ScreenOptions.DrawInterval, App.TargetFrameRate) = (4f, 12, 120);
        try
        {
            await fight();
        }
        finally
        {
            (Clock.Scale, ScreenOptions.DrawInterval, App.TargetFrameRate) = (1f, 1, frameRate);
        }
    }

    private static Vector2? SkipLessonButton => ScreenQuery.Find("GuidePanel/btnSkip", mustBeTouchable: true);

    private static async Task TrySelectAll(Visitor visitor)
    {
        if (GetEntryPosition(BattlefieldQuery.Own.FirstOrDefault()) is { } firstEntry
            && GetEntryPosition(BattlefieldQuery.Own.LastOrDefault()) is { } lastEntry)
        {
            await visitor.PressAndHold(firstEntry);
            await visitor.MoveFinger(lastEntry);
            await visitor.LiftFinger();
        }
    }

    private static async Task CloseTutorial(Visitor visitor)
    {
        if (SkipLessonButton is { } button)
        {
            await visitor.Tap(button);
        }
    }

    private static Vector2? GetEntryPosition(Spaceship? ship) =>
        ship is null ? null : ScreenQuery.Find($"SPShotcutItem_SPEI({ship.EntityId})/BtnSPShotcut", mustBeTouchable: true);

    /// <summary>Waits for a position. Returns null if the fight starts or ends meanwhile.</summary>
    private static async Task<Vector2?> WaitForPosition(string target, Func<Vector2?> findPosition)
    {
        var (isFighting, position) = (BattlefieldQuery.IsFighting, default(Vector2?));
        await Visitor.WaitUntil(target, () =>
            (position = findPosition()) is not null || BattlefieldQuery.IsFighting != isFighting);
        return position;
    }
}
