using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Jump gate through which a ship arrives and leaves. Disappears with an animation.</summary>
public sealed class JumpDoorComp : ShipHint
{
    private const string Appear = "Appear";
    private const string Disappear = "Disappear";
    private const string DisappearClip = "Retreat_02_Ani";

    private readonly Animator? animator;
    private readonly float animDisappearLength = 1f;
    private readonly BattleTimerWraper timer;

    public JumpDoorComp(Spaceship ownerSP, Transform? parentTran) : base(ownerSP, parentTran, ResDefine.RN_JumpDoor)
    {
        RootTran?.LocalScale = new(ownerSP.SpaceshipRData.m_mainType switch
        {
            EntityType.Orv_Frigate => 40,
            EntityType.Orv_Destroyer => 50,
            EntityType.Orv_Cruiser => 60,
            EntityType.Orv_CapitalShip => 70,
            EntityType.Orv_Titan => 80,
            _ => 1,
        });
        animator = RootGO?.GetComponentInChildren<Animator>(includeInactive: true);
        if (animator?.GetClipLength(DisappearClip) is > 0 and var length)
        {
            animDisappearLength = length;
        }

        timer = BattleTimerWraperPool.Instance.Get(_ => SetActive(false));
    }

    /// <summary>Shows or hides the gate. Ignored while it is disappearing.</summary>
    public void ShowOrHide(bool isShow)
    {
        if (IsShow == isShow || !timer.Finish)
        {
            return;
        }

        if (!isShow && animator is not null)
        {
            animator.Play(Disappear);
            timer.Start(false, nameof(JumpDoorComp), animDisappearLength);
            return;
        }

        SetActive(isShow);
        if (isShow)
        {
            animator?.Play(Appear);
            Place();
        }
    }

    public override void Destroy()
    {
        BattleTimerWraperPool.Instance.Release(timer);
        base.Destroy();
    }

    private void Place()
    {
        if (OwnerSP.RootTran is not { } ship || RootTran is not { } door)
        {
            return;
        }

        var offset = OwnerSP.GetBoundLength() / 2 + OwnerSP.GetBottomPos().Z;
        offset *= OwnerSP.IsInState(SpaceshipStateIdEnum.Retreating) ? 2 : 1;
        door.Position = OwnerSP.Position + ship.Forward * offset;
        door.Forward = ship.Forward;
        door.LocalEuler = door.LocalEuler with { X = 0 };
    }
}
