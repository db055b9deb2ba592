using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Camera of dungeon maps. It can't be dragged beyond the map's border.</summary>
public sealed class PlayerOptDCS : PlayerOptBaseCS
{
    // Part of the view that isn't covered by panels and labels, in clip space (-1 to 1).
    private const float Left = -0.42f, Right = 0.84f, Bottom = -0.7f, Top = 0.44f;

    /// <summary>False: the game may move the camera to positions outside the map.</summary>
    protected override bool IsLimitedToMap => false;

    public override void InitState(Transform? rootTran, Camera? camera)
    {
        (m_zoomMin, m_zoomMax, m_zoomDefualt, m_moveOutDist) = (600f, 2800f, 1400f, 0f);
        base.InitState(rootTran, camera);
    }

    /// <summary>
    /// Moves the camera so that all positions are visible, with the leftmost one right next to the panels.
    /// </summary>
    public void Show(List<Vector3> positions)
    {
        if (m_camera is not { } camera)
        {
            return;
        }

        // In camera space, each edge of the view is a sloping line through the camera. The outermost position determines
        // where that line runs, and the camera has to be where two such lines meet.
        var rotation = camera.Transform.Rotation;
        var cameraSpacePositions = positions.ConvertAll(position => Vector3.Transform(position, Quaternion.Conjugate(rotation)));
        var (left, right) = (Left / camera.Projection.M11, Right / camera.Projection.M11);
        var (bottom, top) = (Bottom / camera.Projection.M22, Top / camera.Projection.M22);
        var (leftBound, rightBound) =
            (cameraSpacePositions.Min(point => point.X - left * point.Z),
                cameraSpacePositions.Max(point => point.X - right * point.Z));
        var (bottomBound, topBound) =
            (cameraSpacePositions.Min(point => point.Y - bottom * point.Z),
                cameraSpacePositions.Max(point => point.Y - top * point.Z));
        var depth = MathF.Min((leftBound - rightBound) / (right - left), (bottomBound - topBound) / (top - bottom));
        var height = (bottomBound + topBound + (bottom + top) * depth) / 2f;
        var position = Vector3.Transform(new Vector3(leftBound + left * depth, height, depth), rotation);
        var forward = camera.Transform.Forward;
        var distance = -position.Y / forward.Y;
        CurZoom = MathF.Max(m_zoomDefualt, distance);
        InitFocusPoint(position + forward * distance);
    }

    protected override float MaxRadius() => DungeonRDataManager.Instance.m_dungeonTemplateRData?.m_maxRadius ?? 0f;
}
