using System.Collections.Concurrent;
using System.Numerics;
using FleetClient.LocalServer;
using FleetClient.Tests.Boot;
using FleetEngine;
using PB;

namespace FleetClient.Tests.Battles;

/// <summary>A running battle with simulated touches on the battlefield. Errors in the log fail the test.</summary>
internal sealed class BattleTouchRig : IDisposable
{
    private readonly SeededBattle battle = new(SampleContent.Package);
    private readonly ConcurrentQueue<string> errors = new();

    /// <param name="fight">Message that starts the battle. Null for a mission.</param>
    /// <param name="missionId">Mission to start without a message.</param>
    public BattleTouchRig(S2CFightEnter? fight = null, int missionId = 10001)
    {
        EngineLog.WritesToConsole = false;
        EngineLog.MessageWritten += OnLogWritten;
        if (fight is null)
        {
            battle.Begin(missionId, seed: 7);
        }
        else
        {
            battle.Begin(fight, seed: 7);
        }

        Own.ForEach(static ship => ship.SetIsAutoTriggerTacticalDevice(false));
        battle.RunFrames(30);
    }

    public HeadlessInput Input => battle.Input;

    public static List<Spaceship> Own => SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_ownSideCampId)!;

    public static List<Spaceship> Enemies => SPManager.Instance.GetSPs(BattleRDataManager.Instance.m_enemyCampId)!;

    /// <summary>Converts a position on the battlefield to the screen.</summary>
    public static Vector2 ToScreen(Vector3 position)
    {
        var screenPoint = BattleCameraManager.Instance.WorldToScreenPoint(position);
        return new Vector2(screenPoint.X, screenPoint.Y);
    }

    public void Run(float seconds) => battle.RunFrames((int)MathF.Ceiling(seconds * 30));

    /// <summary>Presses or moves a finger and runs a frame.</summary>
    public void Touch(Vector2 position, int finger = 0)
    {
        Input.Touch(finger, position.X, position.Y);
        battle.RunFrames();
    }

    public void LiftFinger(int finger = 0)
    {
        Input.LiftFinger(finger);
        battle.RunFrames(2);
    }

    public void Tap(Vector2 position)
    {
        Touch(position);
        LiftFinger();
    }

    public void Dispose()
    {
        battle.Dispose();
        EngineLog.MessageWritten -= OnLogWritten;
        vorpack.Versions.Clear();
        Assert.True(errors.IsEmpty, string.Join("\n", errors));
    }

    private void OnLogWritten(LogLevel level, string message)
    {
        if (level == LogLevel.Error)
        {
            errors.Enqueue(message);
        }
    }
}
