/*
 * Holds a route's line and its marker as separate scene objects with separate lifetimes.
 * CreateLine must succeed before SetLength has an effect, and IsReady reports that. The marker
 * doesn't depend on the line: ShowMarker loads it on demand and hands it to
 * DRoadPointEffectManager, which parents it. HideMarker only deactivates it, so that a later
 * ShowMarker can reuse it, and Destroy ends both objects.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Line and destination marker of a fleet's route. Created when first shown.</summary>
internal sealed class MovePathVisuals(Transform root)
{
    private const float LineWidth = 500f;
    private const float CircleScale = 10f;
    private const float MarkerScale = 100f;

    private static readonly Color lineColor = new(71 / 255f, 135 / 255f, 173 / 255f, 1f);

    private SceneObject? lineObject;
    private Transform? line;
    private SceneObject? marker;

    public bool IsReady => lineObject is not null;

    /// <summary>Creates the line. Returns false if the prefab is missing.</summary>
    public bool CreateLine()
    {
        lineObject = DungeonResManager.Instance.GetResGOInstanceByRN(
            "SPMoveToSpecifiedPosHint_Pre", ResPathTypeEnum.BattleMisc, isFoe: false);
        if (lineObject is null)
        {
            return false;
        }

        TransformUtil.SetLayer(lineObject.Transform, Define.LayerIntBattle);
        TransformUtil.SetParent(lineObject.Transform, root);
        // Stays null if the prefab has no such child. IsReady is still true then, but SetLength
        // does nothing.
        line = lineObject.Transform.Find("Line");
        lineObject.Transform.Find("Circle")?.LocalScale = new Vector3(CircleScale);
        // One block is filled once and applied to each renderer found under the line object, so
        // they share the same colour.
        var block = new PropertyBlock();
        block.SetColor(PropertyIds.Color, lineColor);
        foreach (var renderer in lineObject.GetComponentsInChildren<Renderer>())
        {
            renderer.SetPropertyBlock(block);
        }

        return true;
    }

    public void SetLength(float length) => line?.LocalScale = new Vector3(LineWidth, 1f, length);

    /// <summary>Shows the destination marker. It isn't a child of the line, because it must not rotate with it.</summary>
    public void ShowMarker(Vector3 position)
    {
        if (marker is null)
        {
            marker = DungeonResManager.Instance.GetResGOInstanceByRN(
                "SelectLight_Pre", ResPathTypeEnum.BattleMisc, isFoe: false);
            if (marker is null)
            {
                return;
            }

            DRoadPointEffectManager.Instance.Add(marker);
            marker.Transform.LocalScale = new Vector3(MarkerScale);
        }

        // The position is set before activation, so a reused marker doesn't become active at its
        // previous destination.
        marker.Transform.Position = position;
        marker.Active = true;
    }

    public void MoveMarker(Vector3 position) => marker?.Transform.Position = position;

    public void HideMarker() => marker?.Active = false;

    /// <summary>
    /// Clearing the fields makes IsReady false and lets CreateLine and ShowMarker load new objects.
    /// </summary>
    public void Destroy()
    {
        EngineObject.Destroy(lineObject);
        EngineObject.Destroy(marker);
        (lineObject, line, marker) = (null, null, null);
    }
}
