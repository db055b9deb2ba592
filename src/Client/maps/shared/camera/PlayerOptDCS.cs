using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Camera of dungeon maps. It can't be dragged beyond the map's border.</summary>
public sealed class PlayerOptDCS : PlayerOptBaseCS
{
    // Part of the view that isn't covered by panels and labels, in clip space (-1 to 1).
    private const float Left = -0.42f, Right = 0.84f, Bottom = -0.7f, Top = 0.44f;

    /// <summary>False: the game may move the camera to positions outside the map.</summary>
    protected override bool IsKeptInside => false;

    public override void InitState(Transform? rootTran, Camera? camera)
    {
        (m_zoomMin, m_zoomMax, m_zoomDefualt, m_moveOutDist) = (600f, 2800f, 1400f, 0f);
        base.InitState(rootTran, camera);
    }

    /// <summary>
    /// Moves the camera so that all positions are visible, with the leftmost one right next to the panels.
    /// </summary>
    public void Show(List<Vector3> places)
    {
        if (m_camera is not { } camera)
        {
            return;
        }

        // In camera space, each edge of the view is a sloping line through the camera. The outermost position determines
        // where that line runs, and the camera has to be where two such lines meet.
        var turn = camera.Transform.Rotation;
        var seen = places.ConvertAll(place => Vector3.Transform(place, Quaternion.Conjugate(turn)));
        var (left, right) = (Left / camera.Projection.M11, Right / camera.Projection.M11);
        var (bottom, top) = (Bottom / camera.Projection.M22, Top / camera.Projection.M22);
        var (west, east) = (seen.Min(at => at.X - left * at.Z), seen.Max(at => at.X - right * at.Z));
        var (south, north) = (seen.Min(at => at.Y - bottom * at.Z), seen.Max(at => at.Y - top * at.Z));
        var ahead = MathF.Min((west - east) / (right - left), (south - north) / (top - bottom));
        var up = (south + north + (bottom + top) * ahead) / 2f;
        var position = Vector3.Transform(new Vector3(west + left * ahead, up, ahead), turn);
        var forward = camera.Transform.Forward;
        var distance = -position.Y / forward.Y;
        CurZoom = MathF.Max(m_zoomDefualt, distance);
        InitFocusPoint(position + forward * distance);
    }

    protected override float MaxRadius() => DungeonRDataManager.Instance.m_dungeonTemplateRData?.m_maxRadius ?? 0f;
}
