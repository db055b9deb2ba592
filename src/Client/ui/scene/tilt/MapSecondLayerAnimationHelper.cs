/*
 * Stores the objects, start and end values and duration for the inherited animation, which looks
 * up the curves once in OnStarted, and only if planet, parent and camera all exist by then.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Lets scripts set the animated objects. Set all of them before the component's first frame.</summary>
[Scripted]
public sealed class MapSecondLayerAnimationHelper : MapSecondLayerAnimationLogic
{
    public void SetCameraAndCamerParent(SceneObject cameraGo, SceneObject parentGo) =>
        (this.cameraGo, this.parentGo) = (cameraGo, parentGo);

    public void SetCameraAnimParms(Vector3 begionRotation, Vector3 endRotation, float beginZ, float endZ) =>
        (cameraRotationBegin, cameraRotationEnd, cameraBeginZ, cameraEndZ) =
        (begionRotation, endRotation, beginZ, endZ);

    /// <summary>
    /// Keeps only X and Y of the positions, because the animation sets the parent's Z itself: (5,
    /// 3, 9) is stored as (5, 3).
    /// </summary>
    public void SetParentAnimParms(Vector3 beginPos, Vector3 endPos, Vector3 beginRatation, Vector3 endRatation)
    {
        (parentBeginPos, parentEndPos) = (new Vector2(beginPos.X, beginPos.Y), new Vector2(endPos.X, endPos.Y));
        (parentBeginRatation, parentEndRatation) = (beginRatation, endRatation);
    }

    public void SetPlanetAnimParms(
        SceneObject planetGo, Vector3 beginPos, Vector3 endPos, float beginScale, float endScale) =>
        (bigPlanet, bigPlanetBeginPos, bigPlanetEndPos, bigPlanetBeginScale, bigPlanetEndScale) =
        (planetGo, beginPos, endPos, beginScale, endScale);

    /// <summary>
    /// In seconds. A change during playback shifts the progress from the next frame, as that is
    /// elapsed time divided by this value.
    /// </summary>
    public void SetTweenTotalTime(float time) => totalTime = time;
}
