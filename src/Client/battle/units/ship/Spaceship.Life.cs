using FleetEngine;

namespace FleetClient;

// What it is going through.
public sealed partial class Spaceship
{
    /// <summary>Seconds that a lost ship stays in the lists.</summary>
    private const float ExistTime = 10f;

    /// <summary>Seconds after which a main artillery that hasn't fired is given up.</summary>
    private const float MainArtilleryPatience = 5f;

    /// <summary>None while the ship is being made, when some of its parts ask already.</summary>
    private readonly SpaceshipSM? stateMachine;
    private readonly BattleTimerWraper existTimer;
    private readonly SPAuxiliaryHintComp auxiliaryHintComp;
    private double enterMainArtilleryTime;

    public bool IsInterruptRetreat { get; private set; }

    /// <summary>It comes or leaves. That ends when it is lost, or the wreck would fly on and be said to have left.</summary>
    internal bool IsJumping => State is SpaceshipStateIdEnum.Entrance or SpaceshipStateIdEnum.Retreating;

    /// <summary>It has turned away and slowed down, and flies out through its jump door.</summary>
    public bool IsFlyingOut => stateMachine?.CurState is RetreatingSS { IsFlying: true };

    /// <summary>
    /// Announced also when it is in the state already. A ship that retreats doesn't begin to, and one that is lost can't.
    /// </summary>
    /// <param name="isRunLastStateExit">Whether the state that ends hears of it.</param>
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

    public override bool IsInNormalState() => State is SpaceshipStateIdEnum.Entrance
        or SpaceshipStateIdEnum.FightNormal or SpaceshipStateIdEnum.FightMainArtillery
        or SpaceshipStateIdEnum.Retreating;

    public override bool CanBeAttacked() => State is SpaceshipStateIdEnum.FightNormal
        or SpaceshipStateIdEnum.FightMainArtillery or SpaceshipStateIdEnum.Retreating;

    /// <summary>Whether it has a place in the row of the player's ships.</summary>
    public bool IsCanShowSPShotcuts() => IsInNormalState() || IsInState(SpaceshipStateIdEnum.Prepare);

    /// <summary>Not destroyed, not lost and not gone.</summary>
    public bool IsExist() => !IsDestroy && State is not (
        SpaceshipStateIdEnum.Dying or SpaceshipStateIdEnum.Dead or SpaceshipStateIdEnum.RetreatSuccess);

    /// <summary>Begins or ends the long shot of the main artillery, which keeps it from turning.</summary>
    public void EnterFightMainArtillerySS(bool isEnter)
    {
        if (IsDestroy)
        {
            return;
        }

        var isIn = IsInState(SpaceshipStateIdEnum.FightMainArtillery);
        if (!isEnter && isIn)
        {
            stateMachine?.Rollback(true);
        }
        else if (isEnter)
        {
            enterMainArtilleryTime = Clock.UnscaledNow;
            if (!isIn)
            {
                ChangeState(SpaceshipStateIdEnum.FightMainArtillery, true);
            }
        }
    }

    /// <summary>Seconds until it is gone; 0 when it doesn't retreat.</summary>
    public int GetRetreatRemainTimeInt() => IsDestroy ? 0 : stateMachine?.GetRetreatRemainTimeInt() ?? 0;

    /// <summary>The server takes a retreat back; the ship turns round with its next frame.</summary>
    public void InterruptRetreat() => IsInterruptRetreat = true;

    /// <summary>Nothing is left of its structure.</summary>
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

    /// <summary>Starts the time after which a lost ship is cleared away.</summary>
    public void StartExistTW()
    {
        if (!IsDestroy)
        {
            existTimer.Start(false, nameof(StartExistTW), ExistTime);
        }
    }

    public bool IsExistTWFinish() => !IsDestroy && existTimer.Finish;

    internal void ClearInterruptRetreat() => IsInterruptRetreat = false;

    /// <summary>Its main artillery neither fires nor has been asked to for a while.</summary>
    internal bool HasMainArtilleryRested() =>
        !IsShootingMainArtillery && Clock.UnscaledNow - enterMainArtilleryTime > MainArtilleryPatience;

    private SpaceshipStateIdEnum State =>
        IsDestroy ? SpaceshipStateIdEnum.None : stateMachine?.CurState?.StateId ?? SpaceshipStateIdEnum.None;

    /// <summary>For developers: blows up a ship of our side, on this client alone.</summary>
    private void UpdateDeveloperKey()
    {
        if (ClientState.HasHotKeys && Input.WentUp(Key.Y) && Input.IsHeld(Key.LeftControl)
            && m_campId == BattleRDataManager.Instance.m_ownSideCampId)
        {
            Explosion();
        }
    }

    private bool IsLeaving() => State is SpaceshipStateIdEnum.Retreating or SpaceshipStateIdEnum.RetreatSuccess;

    private void UpdateInterruptRetreat()
    {
        if (IsInterruptRetreat && IsLeaving())
        {
            if (IsInState(SpaceshipStateIdEnum.RetreatSuccess))
            {
                Orv.MonoBridge.Instance.CreateUnit(EntityId, EntityMainType);
                shieldComp?.ComeBack();
            }

            RollbackMS();
            ShowOrHideJumpDoor(false);
            Show(true);
            SetMatDisintegValue(BattleDefine.SP_MatDisintegValue_Show);
            EnableSPPartCollider(true);
            engineAppearance?.Recover();
            ShowOrHideBuffs(true);
            ChangeState(SpaceshipStateIdEnum.FightNormal, true);
        }
    }
}
