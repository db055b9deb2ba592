using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Animates the transition to the second layer of a map and back: the planet approaches, the surrounding objects move
/// away and lose their tilt, and the camera follows. Each object uses the curves of its
/// <see cref="MapSecondLayerAnimation"/>. Missing objects are skipped.
/// </summary>
[Scripted]
public class MapSecondLayerAnimationLogic : Component, IFrameUpdate
{
    /// <summary>Z position of the parent during the animation. Before the first one it is 0.</summary>
    private const float ParentZ = 10f;

    /// <summary>Duration of the transition in seconds.</summary>
    [Authored]
    public float totalTime = 1.5f;

    private MapSecondLayerAnimation? planetCurves;
    private MapSecondLayerAnimation? parentCurves;
    private MapSecondLayerAnimation? cameraCurves;
    private Gyro? gyro;

    public bool isForward { get; private set; } = true;

    public bool isPlay { get; private set; }

    /// <summary>Seconds since the animation started.</summary>
    public float palyTime { get; private set; }

    public SceneObject? bigPlanet { get; protected set; }

    public Vector3 bigPlanetBeginPos { get; protected set; }

    public Vector3 bigPlanetEndPos { get; protected set; }

    public float bigPlanetBeginScale { get; protected set; }

    public float bigPlanetEndScale { get; protected set; } = 1f;

    public SceneObject? parentGo { get; protected set; }

    public Vector2 parentBeginPos { get; protected set; }

    public Vector2 parentEndPos { get; protected set; }

    /// <summary>
    /// Not used in C#, like parentEndRatation; scripts can set both. The parent is rotated only by the device's tilt.
    /// </summary>
    public Vector3 parentBeginRatation { get; protected set; }

    public Vector3 parentEndRatation { get; protected set; }

    public SceneObject? cameraGo { get; protected set; }

    /// <summary>Rotation of the camera in degrees at the start of the transition.</summary>
    public Vector3 cameraRotationBegin { get; protected set; }

    public Vector3 cameraRotationEnd { get; protected set; }

    public float cameraBeginZ { get; protected set; }

    public float cameraEndZ { get; protected set; }

    public static float TeamLerp(float a, float b, float t) => a + (b - a) * Maths.Clamp01(t);

    /// <summary>Does nothing; kept as part of the script API.</summary>
    public void BeforePlay()
    {
    }

    public void PlayForward() => Play(forward: true);

    public void PlayRevert() => Play(forward: false);

    public void FrameUpdate()
    {
        if (!isPlay)
        {
            return;
        }

        palyTime += Clock.Delta;
        if (palyTime <= totalTime)
        {
            var fraction = palyTime / totalTime;
            ApplyProgress(isForward ? fraction : 1f - fraction);
        }
        else
        {
            MoveToEndpoint(isForward, ParentZ);
            isPlay = false;
        }
    }

    protected override void OnStarted()
    {
        gyro = GetComponent<Gyro>();
        if (Exists(bigPlanet) && Exists(parentGo) && Exists(cameraGo))
        {
            planetCurves = bigPlanet.GetComponent<MapSecondLayerAnimation>();
            parentCurves = parentGo.GetComponent<MapSecondLayerAnimation>();
            cameraCurves = cameraGo.GetComponent<MapSecondLayerAnimation>();
            // If the animation already plays backwards, the first frame must show its end.
            var isReturning = isPlay && !isForward;
            MoveToEndpoint(isReturning, isReturning ? ParentZ : 0f);
        }
    }

    protected override void OnDestroyed() => bigPlanet = null;

    private void Play(bool forward) => (palyTime, isPlay, isForward) = (0f, true, forward);

    private void ApplyProgress(float t)
    {
        if (Exists(bigPlanet) && planetCurves is { } planet)
        {
            bigPlanet.Transform.LocalPosition = new Vector3(
                TeamLerp(bigPlanetBeginPos.X, bigPlanetEndPos.X, planet.m_curvePosition_x.Evaluate(t)),
                TeamLerp(bigPlanetBeginPos.Y, bigPlanetEndPos.Y, planet.m_curvePosition_y.Evaluate(t)),
                TeamLerp(bigPlanetBeginPos.Z, bigPlanetEndPos.Z, planet.m_curvePosition_z.Evaluate(t)));
            bigPlanet.Transform.LocalScale =
                new Vector3(TeamLerp(bigPlanetBeginScale, bigPlanetEndScale, planet.m_curveScale.Evaluate(t)));
        }

        if (Exists(parentGo) && parentCurves is { } parent)
        {
            parentGo.Transform.LocalPosition = new Vector3(
                TeamLerp(parentBeginPos.X, parentEndPos.X, parent.m_curvePosition_x.Evaluate(t)),
                TeamLerp(parentBeginPos.Y, parentEndPos.Y, parent.m_curvePosition_y.Evaluate(t)), ParentZ);
            parentGo.Transform.Rotation = Quaternion.Lerp(
                gyro?.targetLocalRotation ?? Quaternion.Identity, Quaternion.Identity, t);
        }

        if (Exists(cameraGo) && cameraCurves is { } camera)
        {
            cameraGo.Transform.LocalPosition =
                new Vector3(0f, 0f, TeamLerp(cameraBeginZ, cameraEndZ, camera.m_curvePosition_z.Evaluate(t)));
            cameraGo.Transform.LocalEuler = new Vector3(
                TeamLerp(cameraRotationBegin.X, cameraRotationEnd.X, camera.m_curveRotate_x.Evaluate(t)),
                TeamLerp(cameraRotationBegin.Y, cameraRotationEnd.Y, camera.m_curveRotate_y.Evaluate(t)),
                TeamLerp(cameraRotationBegin.Z, cameraRotationEnd.Z, camera.m_curveRotate_z.Evaluate(t)));
        }
    }

    private void MoveToEndpoint(bool isEnd, float parentZ)
    {
        if (Exists(bigPlanet))
        {
            bigPlanet.Transform.LocalPosition = isEnd ? bigPlanetEndPos : bigPlanetBeginPos;
            bigPlanet.Transform.LocalScale = new Vector3(isEnd ? bigPlanetEndScale : bigPlanetBeginScale);
        }

        if (Exists(parentGo))
        {
            parentGo.Transform.LocalPosition = new Vector3(isEnd ? parentEndPos : parentBeginPos, parentZ);
        }

        if (Exists(cameraGo))
        {
            cameraGo.Transform.LocalPosition = new Vector3(0f, 0f, isEnd ? cameraEndZ : cameraBeginZ);
            cameraGo.Transform.LocalEuler = isEnd ? cameraRotationEnd : cameraRotationBegin;
        }
    }
}
