/*
 * Plays camera shots to their end, skips them or cuts them off, and checks that camera control,
 * time scale and fade recover. One test enters battles through a lobby script with Enter and
 * leaves them with EndBattle; both wait until the change is complete, so the steps after them can
 * rely on it. The other test starts no battle: it builds a group of camera paths by hand and uses
 * the lobby to advance frames. xUnit creates a new instance, and so a new LobbyRig, for each test.
 */
using System.Numerics;
using FleetClient.Tests.Lobby;
using FleetEngine;

namespace FleetClient.Tests.Battles;

/// <summary>Automatic camera movements of a battle, with the panel that fades the screen.</summary>
public sealed class CameraShotTests : IDisposable
{
    private readonly LobbyRig lobby = new();

    private static BattleCameraManager Camera => BattleCameraManager.Instance;

    public void Dispose() => lobby.Dispose();

    [Fact]
    public void BattleOpensWithASkippableShotAndEndsInSlowMotion()
    {
        Enter();
        // Enter returns once the shot is running, so the 6 to 15 seconds count from there, on the
        // scaled clock.
        var shotStart = Clock.Now;
        lobby.WaitUntil(static () => !FadeInAndOutPanel.IsFading());
        Assert.True(Camera.IsExcuteCPBCS());
        lobby.WaitUntil(static () => !Camera.IsExcuteCPBCS());
        Assert.InRange(Clock.Now - shotStart, 6, 15);
        lobby.WaitUntil(static () => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting));
        lobby.Run(4f); // until the camera has shown the enemy flagship's arrival

        // A shot that has already hit must not keep the camera until the next one.
        var ship = SPManager.Instance.GetAllAliveSPs()![0];
        BattleGuideManager.Instance.ChangeEncircleTargetBullet(ship.SpaceshipRData.m_spaceShipId, 0);
        Assert.True(Camera.IsExcuteCPBCS());
        lobby.WaitUntil(static () => !Camera.IsExcuteCPBCS());

        // The unscaled clock is needed because the scene is slowed: at a scale of 0.7, a duration
        // of 7 seconds would read as 4.9 on the scaled one.
        var (startTime, isOver) = (Clock.UnscaledNow, false);
        Camera.ChangeBattleOverState(ship, _ => isOver = true);
        Assert.Equal(0.7f, Clock.Scale);
        var minDistance = float.MaxValue; // the camera must not fly through the ship
        lobby.WaitUntil(() =>
        {
            minDistance = MathF.Min(minDistance, Vector3.Distance(Camera.Position, ship.Position));
            return isOver;
        });
        Assert.InRange(minDistance, 60f, float.MaxValue);
        Assert.Equal(7, Clock.UnscaledNow - startTime, 0.1);
        Assert.Equal(1f, Clock.Scale);

        // This slow motion has no callback and is cut off, so the scale must be back at 1 by the
        // time EndBattle returns.
        Camera.ChangeFocusTargetState(ship);
        Camera.ChangeBattleOverState(ship, null);
        Assert.Equal(0.7f, Clock.Scale);
        EndBattle();
        Assert.Equal(1f, Clock.Scale);

        Enter();
        lobby.Touch(new Vector2(100f, 100f));
        lobby.LiftFinger();
        Assert.False(Camera.IsExcuteCPBCS());
        lobby.WaitUntil(static () => !FadeInAndOutPanel.IsFading());

        // The screen must not stay black if the battle ends during a fade.
        ship = SPManager.Instance.GetAllAliveSPs()![0];
        BattleGuideManager.Instance.ChangeEncircleTargetBullet(ship.SpaceshipRData.m_spaceShipId, 0);
        lobby.Run(0.1f);
        EndBattle();
        lobby.WaitUntil(static () => !FadeInAndOutPanel.IsFading());
    }

    /// <summary>
    /// The first path is cut short by an event. Before the second one the screen fades to black, even if other code changes the
    /// fade.
    /// </summary>
    [Fact]
    public void CameraPathsPlayOneAfterAnother()
    {
        var (camera, endCount) = (new SceneObject("camera").Transform, 0);
        var pathGroup = new SceneObject("paths").AddComponent<CameraPathGroupMC>();
        // The paths start at X 0, 1000 and 2000 and are 100 long, so the camera's X tells which
        // one is playing.
        pathGroup.m_cameraPathAnimas = [AddPath(0f), AddPath(1000f), AddPath(2000f)];
        pathGroup.m_cameraPathAnimas[0]!.Path!.Events = [new CameraPathEvent { Name = "next", Place = 0.5f }];
        (pathGroup.m_isCameraFadeInOuts, pathGroup.m_fadeToBlackTimes) = ([false, true], [0f, 0.2f]);
        var group = new CameraPathGroupComp(pathGroup);
        group.Play(camera, () => endCount++);

        FadeInAndOutPanel.SetSceneToBlack(0f);
        lobby.WaitUntil(() => camera.Position.X > 40f);
        Assert.InRange(camera.Position.X, 40f, 50f);
        FadeInAndOutPanel.SetSceneToClear(0f);
        // Waiting for the fade to start comes first. Without it, the later wait for the end of the
        // fade would also succeed if there had been none.
        lobby.WaitUntil(static () => FadeInAndOutPanel.IsFading());
        lobby.WaitUntil(() => camera.Position.X >= 1000f);
        lobby.WaitUntil(static () => !FadeInAndOutPanel.IsFading());
        lobby.WaitUntil(() => camera.Position.X >= 2000f);
        group.JumpToEnd();
        // The second jump must not report the end again, so the count stays at 1.
        group.JumpToEnd();
        Assert.Equal(1, endCount);
        group.Destroy();
        // The camera isn't a child of the group, unlike the paths, so it is destroyed separately.
        EngineObject.Destroy(camera.Owner);

        CameraPathAnimator AddPath(float x)
        {
            var path = new SceneObject("path");
            path.Transform.SetParent(pathGroup.Transform);
            path.AddComponent<CameraPath>().Points =
                [new() { Position = new(x, 0f, 0f), Speed = 100f }, new() { Position = new(x + 100f, 0f, 0f), Speed = 100f }];
            return path.AddComponent<CameraPathAnimator>();
        }
    }

    private void Enter()
    {
        LobbyRig.Run("require('Module/Battle/Sortie').fight(10001, 2)");
        lobby.WaitUntil(static () => Camera.IsExcuteCPBCS());
    }

    private void EndBattle()
    {
        BattleLoadManager.Instance.EndBattle(-1);
        // Both conditions matter: a battle that is torn down may still be covered by the loading
        // screen when the next Enter runs.
        lobby.WaitUntil(static () => !BattleManager.Instance.IsInit && !UIManagerBase.Instance.IsOpenLoading());
    }
}
