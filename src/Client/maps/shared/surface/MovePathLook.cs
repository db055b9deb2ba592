/*
 * Builds the two scene objects that show a route and keeps them until Destroy. Make loads the line
 * under the given root, IsReady tells whether that worked, and SetLength then stretches it.
 * ShowMark loads the marker on its first call and reuses it later, while MoveMark and HideMark do
 * nothing until it exists. Destroy clears the references, so the same instance can build both
 * again.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Line and destination marker of a fleet's route. Created when first shown.</summary>
internal sealed class MovePathLook(Transform root)
{
    private const float LineWidth = 500f;
    private const float CircleScale = 10f;
    private const float MarkScale = 100f;

    private static readonly Color ownColor = new(71 / 255f, 135 / 255f, 173 / 255f, 1f);

    private SceneObject? model;
    private Transform? line;
    private SceneObject? mark;

    public bool IsReady => model is not null;

    /// <summary>Creates the line. Returns false if the prefab is missing.</summary>
    public bool Make()
    {
        // Call this only while IsReady is false, because a second call would replace the reference
        // to the first model without destroying it.
        model = DungeonResManager.Instance.GetResGOInstanceByRN(
            "SPMoveToSpecifiedPosHint_Pre", ResPathTypeEnum.BattleMisc, isFoe: false);
        if (model is null)
        {
            return false;
        }

        TransformUtil.SetLayer(model.Transform, Define.LayerIntBattle);
        TransformUtil.SetParent(model.Transform, root);
        line = model.Transform.Find("Line");
        model.Transform.Find("Circle")?.LocalScale = new Vector3(CircleScale);
        var paint = new PropertyBlock();
        paint.SetColor(PropertyIds.Color, ownColor);
        foreach (var renderer in model.GetComponentsInChildren<Renderer>())
        {
            renderer.SetPropertyBlock(paint);
        }

        return true;
    }

    /// <summary>
    /// Only Z carries the length, and X and Y stay fixed. Without a line, as before Make or after
    /// Destroy, nothing happens.
    /// </summary>
    public void SetLength(float length) => line?.LocalScale = new Vector3(LineWidth, 1f, length);

    /// <summary>Shows the destination marker. It isn't a child of the line, because it must not rotate with it.</summary>
    public void ShowMark(Vector3 place)
    {
        if (mark is null)
        {
            mark = DungeonResManager.Instance.GetResGOInstanceByRN(
                "SelectLight_Pre", ResPathTypeEnum.BattleMisc, isFoe: false);
            // The field stays null here, so the next call tries to load the prefab again.
            if (mark is null)
            {
                return;
            }

            DRoadPointEffectManager.Instance.Add(mark);
            mark.Transform.LocalScale = new Vector3(MarkScale);
        }

        mark.Transform.Position = place;
        mark.Active = true;
    }

    public void MoveMark(Vector3 place) => mark?.Transform.Position = place;

    public void HideMark() => mark?.Active = false;

    public void Destroy()
    {
        EngineObject.Destroy(model);
        EngineObject.Destroy(mark);
        (model, line, mark) = (null, null, null);
    }
}
