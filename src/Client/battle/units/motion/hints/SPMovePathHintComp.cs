/*
 * Turns path points into a ribbon mesh with an arrow at its end. Each draw copies the positions
 * into a reused list, moves the start to the ship, shortens the end for the arrow, evens out the
 * spacing and smooths the result into a fixed number of curve points. The points come from the
 * ship's remaining path in Update or from the caller of UpdateShow, and SPMovePathHintState
 * decides which of them draws. Destroy must follow, as it removes the event listener and the mesh.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// Displays the path of a ship: while the player draws it, during preparation for all own ships, and later for the selected
/// ship.
/// </summary>
public sealed class SPMovePathHintComp
{
    private const int CurvePointCount = 200;
    private const float NearShipDistance = 8.7f;
    private const float MinPointDistance = NearShipDistance * 0.2f;
    private const float MaxDistance = NearShipDistance * 2f;
    private const float ArrowLength = 10f;

    private readonly Spaceship ownerSP;
    private readonly SceneObject? rootGO;
    private readonly SPMovePathHintMC? hintParts;
    private readonly Mesh mesh = new(nameof(SPMovePathHintComp));
    private readonly List<Vector3> points = new(CurvePointCount);
    private readonly Vector3[] curvePoints = new Vector3[CurvePointCount];

    public SPMovePathHintComp(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        BattleEvents.StateChanged.Listen(OnBattleStateChange);
        rootGO = BattleResManager.Instance.GetResGOInstanceByRN(
            ResDefine.RN_SPMovePathHint, ResPathTypeEnum.BattleMisc);
        if (rootGO is null)
        {
            return;
        }

        rootGO.Name = $"SPMovePathHint_SPEI({ownerSP.EntityId})";
        hintParts = rootGO.GetComponentInChildren<SPMovePathHintMC>(includeInactive: true);
        hintParts?.m_meshFilter?.SharedMesh = mesh;
        SPMovePathHintManager.Instance.AddChild(rootGO.Transform);
        // A pooled object comes back in the state in which it was stored, so it and its arrow are
        // hidden explicitly.
        rootGO.Active = false;
        hintParts?.m_arrowTran?.Owner.Active = false;
    }

    public SPMovePathHintStateEnum SPMovePathHintState
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                Show(value != SPMovePathHintStateEnum.None);
            }
        }
    }

    private static bool IsPreparing => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Prepare);

    /// <summary>Updates the displayed path. Call every frame, even while the battle is paused.</summary>
    public void Update()
    {
        // During preparation the path shows even in state None, but not while the player draws it,
        // as UpdateShow then supplies the points.
        var mustShow = IsPreparing
            ? SPMovePathHintState != SPMovePathHintStateEnum.SetupingMovePath
            : SPMovePathHintState == SPMovePathHintStateEnum.CurSPMovePath;
        if (!mustShow)
        {
            return;
        }

        // The remaining points are requested last, so the earlier conditions return without a list
        // that would have to be released.
        if (ownerSP.m_campId == BattleRDataManager.Instance.m_enemyCampId || ownerSP.IsMoveToSpecifiedPos()
            || ownerSP.GetRemainPathPoints() is not { } remaining)
        {
            Show(false);
            return;
        }

        DrawPath(remaining);
        // DrawPath has copied the positions, so the list can go back to the pool.
        ObjectPoolManager.Instance.ReleasePathPointList(remaining);
    }

    /// <summary>Displays a path while the player draws it.</summary>
    public void UpdateShow(List<PathPoint> pathPoints)
    {
        SPMovePathHintState = SPMovePathHintStateEnum.SetupingMovePath;
        if (pathPoints.Count > 2)
        {
            DrawPath(pathPoints);
        }
        else
        {
            Show(false);
        }
    }

    public void Destroy()
    {
        BattleEvents.StateChanged.Listen(OnBattleStateChange, isAdd: false);
        EngineObject.Destroy(rootGO);
        EngineObject.Destroy(mesh);
    }

    /// <summary>
    /// Shows or hides the path. Hides the arrow too, as it would otherwise reappear at the end of the previous path.
    /// </summary>
    private void Show(bool isShow)
    {
        if (rootGO is null || rootGO.Active == isShow)
        {
            return;
        }

        rootGO.Active = isShow;
        if (!isShow)
        {
            hintParts?.m_arrowTran?.Owner.Active = false;
            mesh.Clear();
        }
    }

    private void DrawPath(List<PathPoint> pathPoints)
    {
        if (pathPoints.Count < 2)
        {
            Show(false);
            return;
        }

        Show(true);
        points.Clear();
        foreach (var point in pathPoints)
        {
            points.Add(point.Pos);
        }

        PathSpacing.StartAt(points, ownerSP.Position with { Y = 0 }, NearShipDistance);
        // Cuts 10 units along the path: if the last segment is 4 long, its end point goes and 6
        // more come off the segment before.
        PathSpacing.TrimEnd(points, ArrowLength);
        // Segment counts are rounded down: a gap of 40 gives (int)(40 / 17.4) = 2 parts of 20, so
        // gaps can stay above the maximum.
        PathSpacing.AdjustSpacing(points, MinPointDistance, MaxDistance);
        if (points.Count < 2)
        {
            return;
        }

        PathSmooth.SmoothPoint(points, curvePoints);
        PathRibbon.WriteMesh(mesh, curvePoints);
        // If the last two curve points are equal, there is no direction in which the arrow could
        // point.
        if (hintParts?.m_arrowTran is { } arrow && curvePoints[^1] != curvePoints[^2])
        {
            arrow.SetPositionAndRotation(curvePoints[^1], Maths.LookRotation(curvePoints[^1] - curvePoints[^2]));
            arrow.Owner.Active = !IsPreparing;
        }
    }

    /// <summary>
    /// Once preparation is over, Update returns without hiding anything unless the state is
    /// CurSPMovePath, so the path would otherwise stay visible in the fight.
    /// </summary>
    private void OnBattleStateChange()
    {
        if (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting))
        {
            Show(false);
        }
    }
}
