using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Arrow from a ship to its target.</summary>
public sealed class TargetArrowComp : ShipHint
{
    private const float YAxisRate = 50f;
    private const float ZAxisRate = 100f;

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
        var isAimedAt = target is not null
            && (!IsFighting || target.IsInNormalState() && !target.IsInState(SpaceshipStateIdEnum.Retreating));
        Switch(isAimedAt);
        if (isAimedAt)
        {
            ArrowToTarget(target!);
        }
    }

    public void ShowOrHide(bool isShow)
    {
        if (!isShow || OwnerSP.GetTargetSP() is not null)
        {
            Switch(isShow);
        }
    }

    public override void Destroy()
    {
        BattleEvents.StateChanged.Listen(OnBattleStateChange, isAdd: false);
        BattleEvents.TargetChanged.Listen(OnTargetChange, isAdd: false);
        base.Destroy();
    }

    private void Switch(bool isShow)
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
        var way = target.Position - OwnerSP.Position;
        var distance = way.Length();
        RootTran?.LocalScale = new Vector3(1, distance / YAxisRate, distance / ZAxisRate) * BattleDefine.BFSCParam;
        if (distance > Maths.ZeroLength)
        {
            RootTran?.Forward = way / distance;
        }
    }

    private void OnBattleStateChange()
    {
        if (IsFighting)
        {
            Switch(false);
        }
    }

    private void OnTargetChange(int hostEI, int oldTargetEI, int newTargetEI)
    {
        if (hostEI == OwnerSP.EntityId && IsShow)
        {
            OwnerSP.GetTargetSP()?.SetSPAuxiliaryHintState(SPAuxiliaryHintStateEnum.SelectedTargetSP, hostEI);
        }
    }
}
