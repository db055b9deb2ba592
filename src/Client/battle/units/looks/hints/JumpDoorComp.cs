/*
 * Shows a gate sized by ship class and placed ahead of the ship. ShowOrHide places it once, when
 * it appears, so it doesn't follow the ship afterwards. Hiding plays an animation first, and a
 * pooled timer deactivates the object when that ends.
 */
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
    private readonly float disappearDuration = 1f;
    private readonly BattleTimerWraper disappearTimer;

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
        // A missing animator or clip, or a length of 0, leaves the default of 1 second.
        if (animator?.GetClipLength(DisappearClip) is > 0 and var clipLength)
        {
            disappearDuration = clipLength;
        }

        disappearTimer = BattleTimerWraperPool.Instance.Get(_ => SetActive(false));
    }

    /// <summary>Shows or hides the gate. Ignored while it is disappearing.</summary>
    public void ShowOrHide(bool isShow)
    {
        // IsShow stays true until the timer ends, so the timer must be checked too, or a second
        // hide would restart the animation.
        if (IsShow == isShow || !disappearTimer.Finish)
        {
            return;
        }

        if (!isShow && animator is not null)
        {
            animator.Play(Disappear);
            disappearTimer.Start(false, nameof(JumpDoorComp), disappearDuration);
            return;
        }

        SetActive(isShow);
        if (isShow)
        {
            animator?.Play(Appear);
            UpdatePosition();
        }
    }

    public override void Destroy()
    {
        // The timer's callback uses this object, so the timer goes back to the pool before the
        // gate is destroyed.
        BattleTimerWraperPool.Instance.Release(disappearTimer);
        base.Destroy();
    }

    private void UpdatePosition()
    {
        if (OwnerSP.RootTran is not { } shipTransform || RootTran is not { } doorTransform)
        {
            return;
        }

        // Half the ship's length plus the Z of its bottom position, doubled in retreat. With
        // length 200 and Z 10 the gate is 110 ahead, or 220 when retreating.
        var offset = OwnerSP.GetBoundLength() / 2 + OwnerSP.GetBottomPos().Z;
        offset *= OwnerSP.IsInState(SpaceshipStateIdEnum.Retreating) ? 2 : 1;
        doorTransform.Position = OwnerSP.Position + shipTransform.Forward * offset;
        doorTransform.Forward = shipTransform.Forward;
        // Removes the pitch taken over from the ship's direction.
        doorTransform.LocalEuler = doorTransform.LocalEuler with { X = 0 };
    }
}
