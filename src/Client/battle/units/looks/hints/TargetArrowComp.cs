/*
 * Points an arrow from a ship towards its current target and marks that target with an auxiliary
 * hint. Update decides on the visibility, SetVisible applies it together with the mark, and
 * ArrowToTarget stretches and turns the arrow. The constructor subscribes to two battle events,
 * which Destroy ends again.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Arrow from a ship to its target.</summary>
public sealed class TargetArrowComp : ShipHint
{
    private const float DistancePerScaleY = 50f;
    private const float DistancePerScaleZ = 100f;

    public TargetArrowComp(Transform? parentTran, Spaceship ownerSP)
        : base(ownerSP, parentTran, ResDefine.RN_TargetArrow)
    {
        BattleEvents.StateChanged.Listen(OnBattleStateChange);
        BattleEvents.TargetChanged.Listen(OnTargetChange);
    }

    private static bool IsFighting => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting);

    public void Update()
    {
        var target = OwnerSP.GetTargetSP();
        // Outside the fighting state any target counts. During it, the target must also be in its
        // normal state and not retreating.
        var isAimedAt = target is not null
            && (!IsFighting || target.IsInNormalState() && !target.IsInState(SpaceshipStateIdEnum.Retreating));
        SetVisible(isAimedAt);
        if (isAimedAt)
        {
            ArrowToTarget(target!);
        }
    }

    public void ShowOrHide(bool isShow)
    {
        if (!isShow || OwnerSP.GetTargetSP() is not null)
        {
            SetVisible(isShow);
        }
    }

    public override void Destroy()
    {
        BattleEvents.StateChanged.Listen(OnBattleStateChange, isAdd: false);
        BattleEvents.TargetChanged.Listen(OnTargetChange, isAdd: false);
        base.Destroy();
    }

    private void SetVisible(bool isShow)
    {
        if (!SetActive(isShow) || OwnerSP.GetTargetSP() is not { } target)
        {
            return;
        }

        target.SetSPAuxiliaryHintState(
            isShow ? SPAuxiliaryHintStateEnum.SelectedTargetSP : SPAuxiliaryHintStateEnum.None, OwnerSP.EntityId);
        if (isShow && BattleTimeManager.Instance.IsStopTime())
        {
            ArrowToTarget(target);
        }
    }

    private void ArrowToTarget(Spaceship target)
    {
        var offset = target.Position - OwnerSP.Position;
        var distance = offset.Length();
        // The scale grows with the distance: a target 200 units away gives (1, 4, 2) before
        // BFSCParam is applied.
        RootTran?.LocalScale =
            new Vector3(1, distance / DistancePerScaleY, distance / DistancePerScaleZ) * BattleDefine.BFSCParam;
        // Dividing by a length of zero would give NaN, so for ships at the same spot the arrow
        // keeps its last direction.
        if (distance > Maths.ZeroLength)
        {
            RootTran?.Forward = offset / distance;
        }
    }

    private void OnBattleStateChange()
    {
        if (IsFighting)
        {
            SetVisible(false);
        }
    }

    private void OnTargetChange(int shipId, int oldTargetId, int newTargetId)
    {
        // The event also reports other ships. While the arrow is hidden nothing is marked here, as
        // SetVisible does that when it appears.
        if (shipId == OwnerSP.EntityId && IsShow)
        {
            OwnerSP.GetTargetSP()?.SetSPAuxiliaryHintState(SPAuxiliaryHintStateEnum.SelectedTargetSP, shipId);
        }
    }
}
