using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Circles a ship until it fires the tracked shot (see <see cref="Orv.MonoBridge.GetSpecialBulletPos"/>), then watches the
/// shot for a moment. The screen fades to black before and after.
/// </summary>
internal sealed class BulletCameraShot(Transform camera, Action onFinished)
{
    private const float MaxDistance = 150f;
    private const float FadeToBlackTime = 0.2f;
    private const float FadeFromBlackTime = 2f;
    private const float WatchBulletTime = 1f;

    /// <summary>
    /// Longest wait for the shot, in seconds. It may have hit before the camera could see it, and the next one can take a minute.
    /// </summary>
    private const float MaxWaitSeconds = 4f;

    private const float BulletLookSpeed = 40f;
    private const float SlowingAngle = 80f;
    private const float RotationSlowdown = 10f;

    private static readonly Vector3 viewDirection = new(0.6f, 0.15f, 0.5f);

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
        FadeInAndOutPanel.SetSceneToBlack(FadeToBlackTime);
    }

    public void Stop() => (ship, phase) = (null, Phase.None);

    public void OnBlack()
    {
        if (phase == Phase.Dark && ship is { IsDestroy: false, RootTran: { } transform })
        {
            phase = Phase.Ship;
            camera.Position = transform.TransformPoint(viewDirection * GetZoom(ship));
            camera.LookAt(transform.Position);
        }
        else if (phase is Phase.Dark or Phase.End)
        {
            Stop();
            onFinished();
        }
        else
        {
            return;
        }

        FadeInAndOutPanel.SetSceneToClear(FadeFromBlackTime);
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
        if (ship is not { IsDestroy: false, RootTran: { } transform } || waitTime > MaxWaitSeconds)
        {
            StartFadeOut();
            return;
        }

        if (Maths.Angle(camera.Position - transform.Position, transform.Right) > SlowingAngle)
        {
            rotateSpeed = MathF.Min(rotateSpeed + RotationSlowdown * deltaTime, 0f);
        }

        camera.Rotate(Vector3.UnitY, rotateSpeed * deltaTime, inWorld: true);
        camera.Position = transform.Position - camera.Forward * GetZoom(ship);
        if (UpdateBulletPosition())
        {
            phase = Phase.Bullet;
        }
    }

    private void WatchBullet(float deltaTime)
    {
        UpdateBulletPosition();
        camera.SlerpLookAt(bulletPos, BulletLookSpeed * deltaTime);
        bulletTime += deltaTime;
        if (bulletTime >= WatchBulletTime)
        {
            StartFadeOut();
        }
    }

    /// <summary>
    /// Updates the position of the tracked shot. Returns false and keeps the last position if there is no shot.
    /// </summary>
    private bool UpdateBulletPosition()
    {
        var pos = Orv.MonoBridge.Instance.GetSpecialBulletPos(deviceId);
        bulletPos = pos == default ? bulletPos : pos;
        return pos != default;
    }

    private void StartFadeOut()
    {
        phase = Phase.End;
        FadeInAndOutPanel.SetSceneToBlack(FadeToBlackTime);
    }
}
