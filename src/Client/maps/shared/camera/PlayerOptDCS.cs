using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>The camera over a dungeon: nearer than others, and a drag ends at the border.</summary>
public sealed class PlayerOptDCS : PlayerOptBaseCS
{
    // What panels and the labels of things leave free, where the picture runs from -1 to 1.
    private const float Left = -0.42f, Right = 0.84f, Bottom = -0.7f, Top = 0.44f;

    /// <summary>Whoever sends it somewhere may mean a place outside.</summary>
    protected override bool IsKeptInside => false;

    public override void InitState(Transform? rootTran, Camera? camera)
    {
        (m_zoomMin, m_zoomMax, m_zoomDefualt, m_moveOutDist) = (600f, 2800f, 1400f, 0f);
        base.InitState(rootTran, camera);
    }

    /// <summary>Looks at places from so far that none is beyond the edges, with the leftmost close beside the panels.</summary>
    public void Show(List<Vector3> places)
    {
        if (m_camera is not { } camera)
        {
            return;
        }

        // Along the camera's own axes an edge of the picture is a sloping line through the camera. The place that lies
        // farthest out says where that line runs, and where two of them meet the camera has to stand.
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
