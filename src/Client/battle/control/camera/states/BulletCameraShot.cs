using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Circles a ship until it fires the tracked shot (see <see cref="Orv.MonoBridge.GetSpecialBulletPos"/>), then watches the
/// shot for a moment. The screen fades to black before and after.
/// </summary>
internal sealed class BulletCameraShot(Transform camera, Action finished)
{
    private const float MaxDistance = 150f;
    private const float BlackTime = 0.2f;
    private const float ClearTime = 2f;
    private const float BulletTime = 1f;

    /// <summary>
    /// Longest wait for the shot, in seconds. It may have hit before the camera could see it, and the next one can take a minute.
    /// </summary>
    private const float LongestWait = 4f;

    private const float BulletLookSpeed = 40f;
    private const float SlowingAngle = 80f;
    private const float Slowing = 10f;

    private static readonly Vector3 view = new(0.6f, 0.15f, 0.5f);

    private enum Phase { None, Dark, Ship, Bullet, End }

    private Phase phase;
    private Spaceship? ship;
    private int deviceId;
    private float rotateSpeed = -20f;
    private float waitTime;
    private float bulletTime;
    private Vector3 bulletPos;

    public void Begin(Spaceship ship, int deviceId)
    {
        (this.ship, this.deviceId, waitTime, bulletTime, phase) = (ship, deviceId, 0f, 0f, Phase.Dark);
        FadeInAndOutPanel.SetSceneToBlack(BlackTime);
    }

    public void Stop() => (ship, phase) = (null, Phase.None);

    public void OnBlack()
    {
        if (phase == Phase.Dark && ship is { IsDestroy: false, RootTran: { } place })
        {
            phase = Phase.Ship;
            camera.Position = place.TransformPoint(view * GetZoom(ship));
            camera.LookAt(place.Position);
        }
        else if (phase is Phase.Dark or Phase.End)
        {
            Stop();
            finished();
        }
        else
        {
            return;
        }

        FadeInAndOutPanel.SetSceneToClear(ClearTime);
    }

    public void Update(float deltaTime)
    {
        if (phase == Phase.Ship)
        {
            WatchShip(deltaTime);
        }
        else if (phase == Phase.Bullet)
        {
            WatchBullet(deltaTime);
        }
    }

    private static float GetZoom(Spaceship ship) => MaxDistance + ship.GetBoundLength() / 2f + ship.GetBottomPos().Z;

    private void WatchShip(float deltaTime)
    {
        waitTime += deltaTime;
        if (ship is not { IsDestroy: false, RootTran: { } place } || waitTime > LongestWait)
        {
            End();
            return;
        }

        if (Maths.Angle(camera.Position - place.Position, place.Right) > SlowingAngle)
        {
            rotateSpeed = MathF.Min(rotateSpeed + Slowing * deltaTime, 0f);
        }

        camera.Rotate(Vector3.UnitY, rotateSpeed * deltaTime, inWorld: true);
        camera.Position = place.Position - camera.Forward * GetZoom(ship);
        if (FindBullet())
        {
            phase = Phase.Bullet;
        }
    }

    private void WatchBullet(float deltaTime)
    {
        FindBullet();
        camera.LookSoftlyAt(bulletPos, BulletLookSpeed * deltaTime);
        bulletTime += deltaTime;
        if (bulletTime >= BulletTime)
        {
            End();
        }
    }

    /// <summary>
    /// Updates the position of the tracked shot. Returns false and keeps the last position if there is no shot.
    /// </summary>
    private bool FindBullet()
    {
        var pos = Orv.MonoBridge.Instance.GetSpecialBulletPos(deviceId);
        bulletPos = pos == default ? bulletPos : pos;
        return pos != default;
    }

    private void End()
    {
        phase = Phase.End;
        FadeInAndOutPanel.SetSceneToBlack(BlackTime);
    }
}
