using FleetEngine;

namespace FleetClient;

// State of the ship, from its arrival to its destruction or retreat.
public sealed partial class Spaceship
{
    /// <summary>Seconds that a destroyed ship stays in the lists of <see cref="SPManager"/>.</summary>
    private const float RemovalDelay = 10f;

    /// <summary>Seconds without a shot after which the ship leaves the main artillery state.</summary>
    private const float MainArtilleryTimeout = 5f;

    /// <summary>States of the ship. Null during construction, when some components already ask for the state.</summary>
    private readonly SpaceshipSM? stateMachine;
    private readonly BattleTimerWraper removalTimer;
    private readonly SPAuxiliaryHintComp auxiliaryHintComp;
    private double enterMainArtilleryTime;

    public bool IsInterruptRetreat { get; private set; }

    /// <summary>
    /// True while the ship flies in or out through a jump door. If it is destroyed then, this state must be exited properly,
    /// or the wreck would fly on and be reported as retreated.
    /// </summary>
    internal bool IsJumping => CurrentState is SpaceshipStateIdEnum.Entrance or SpaceshipStateIdEnum.Retreating;

    /// <summary>True once a retreating ship has turned away and slowed down, and flies out through its jump door.</summary>
    public bool IsFlyingOut => stateMachine?.CurState is RetreatingSS { IsFlying: true };

    /// <summary>
    /// Changes the state and raises <see cref="BattleEvents.ShipStateChanged"/>, even if the ship is in that state already.
    /// A ship that is retreating, has left or was destroyed can't start to retreat.
    /// </summary>
    /// <param name="isRunLastStateExit">True to call <c>Exit</c> on the current state.</param>
    public void ChangeState(SpaceshipStateIdEnum state, bool isRunLastStateExit)
    {
        if (!IsDestroy && (state != SpaceshipStateIdEnum.Retreating || (IsExist() && !IsLeaving())))
        {
            stateMachine?.ChangeState(state, isRunLastStateExit);
            BattleEvents.ShipStateChanged.Raise(EntityId);
        }
    }

    public bool IsInState(SpaceshipStateIdEnum state) => !IsDestroy && stateMachine?.IsInState(state) == true;

    public bool LastStateIs(SpaceshipStateIdEnum state) => !IsDestroy && stateMachine?.LastStateIs(state) == true;

    public override bool IsInNormalState() => CurrentState is SpaceshipStateIdEnum.Entrance
        or SpaceshipStateIdEnum.FightNormal or SpaceshipStateIdEnum.FightMainArtillery
        or SpaceshipStateIdEnum.Retreating;

    public override bool CanBeAttacked() => CurrentState is SpaceshipStateIdEnum.FightNormal
        or SpaceshipStateIdEnum.FightMainArtillery or SpaceshipStateIdEnum.Retreating;

    /// <summary>True if the ship appears in the HUD's list of the player's ships.</summary>
    public bool IsCanShowSPShotcuts() => IsInNormalState() || IsInState(SpaceshipStateIdEnum.Prepare);

    /// <summary>True if the ship is still in the battle: not destroyed, not exploding and not retreated.</summary>
    public bool IsExist() => !IsDestroy && CurrentState is not (
        SpaceshipStateIdEnum.Dying or SpaceshipStateIdEnum.Dead or SpaceshipStateIdEnum.RetreatSuccess);

    /// <summary>
    /// Enters or leaves the state in which the ship stops to aim and fire its main artillery. Only a fighting ship can enter
    /// it: a destroyed one would take part in the battle again, and a retreating one would stay.
    /// </summary>
    public void EnterFightMainArtillerySS(bool isEnter)
    {
        if (IsDestroy)
        {
            return;
        }

        var isInArtilleryState = IsInState(SpaceshipStateIdEnum.FightMainArtillery);
        if (!isEnter && isInArtilleryState)
        {
            stateMachine?.Rollback(true);
        }
        else if (isEnter && (isInArtilleryState || IsInState(SpaceshipStateIdEnum.FightNormal)))
        {
            enterMainArtilleryTime = Clock.UnscaledNow;
            if (!isInArtilleryState)
            {
                ChangeState(SpaceshipStateIdEnum.FightMainArtillery, true);
            }
        }
    }

    /// <summary>Seconds until a retreating ship has left; 0 if it isn't retreating.</summary>
    public int GetRetreatRemainTimeInt() => IsDestroy ? 0 : stateMachine?.GetRetreatRemainTimeInt() ?? 0;

    /// <summary>Cancels the retreat, as the server demands. Takes effect in the ship's next update.</summary>
    public void InterruptRetreat() => IsInterruptRetreat = true;

    /// <summary>Starts the ship's destruction. Called when its structure has no hit points left.</summary>
    public void BeDestroyed()
    {
        if (IsInNormalState())
        {
            BattleRDataManager.Instance.BattleOverCameraTargetSPEI = EntityId;
            ChangeState(SpaceshipStateIdEnum.Dying, IsJumping);
        }
    }

    public void Explosion()
    {
        if (!IsDestroy)
        {
            auxiliaryHintComp.Explosion();
        }
    }

    /// <summary>Starts the timer after which a destroyed ship is removed.</summary>
    public void StartExistTW()
    {
        if (!IsDestroy)
        {
            removalTimer.Start(false, nameof(StartExistTW), RemovalDelay);
        }
    }

    public bool IsExistTWFinish() => !IsDestroy && removalTimer.Finish;

    internal void ClearInterruptRetreat() => IsInterruptRetreat = false;

    /// <summary>
    /// True if the main artillery isn't firing and hasn't been asked to for <see cref="MainArtilleryTimeout"/> seconds.
    /// </summary>
    internal bool IsMainArtilleryIdle() =>
        !IsShootingMainArtillery && Clock.UnscaledNow - enterMainArtilleryTime > MainArtilleryTimeout;

    private SpaceshipStateIdEnum CurrentState =>
        IsDestroy ? SpaceshipStateIdEnum.None : stateMachine?.CurState?.StateId ?? SpaceshipStateIdEnum.None;

    /// <summary>Developer hot key (left Ctrl+Y): blows up the ships of the own side, on this client only.</summary>
    private void UpdateDeveloperKey()
    {
        if (ClientState.HasDeveloperHotKeys && Input.WasReleased(Key.Y) && Input.IsHeld(Key.LeftControl)
            && m_campId == BattleRDataManager.Instance.m_ownSideCampId)
        {
            Explosion();
        }
    }

    private bool IsLeaving() => CurrentState is SpaceshipStateIdEnum.Retreating or SpaceshipStateIdEnum.RetreatSuccess;

    private void UpdateInterruptRetreat()
    {
        if (IsInterruptRetreat && IsLeaving())
        {
            if (IsInState(SpaceshipStateIdEnum.RetreatSuccess))
            {
                Orv.MonoBridge.Instance.CreateUnit(EntityId, EntityMainType);
                shieldComp?.Restore();
            }

            RollbackMS();
            ShowOrHideJumpDoor(false);
            Show(true);
            SetMatDisintegValue(BattleDefine.SP_MatDisintegValue_Show);
            EnableSPPartCollider(true);
            engineAppearance?.RestoreEffects();
            ShowOrHideBuffs(true);
            ChangeState(SpaceshipStateIdEnum.FightNormal, true);
        }
    }
}
