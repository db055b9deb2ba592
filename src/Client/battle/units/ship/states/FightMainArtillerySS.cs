namespace FleetClient;

/// <summary>
/// State in which a ship turns on the spot to aim its main artillery. Returns to the previous state if the main artillery
/// doesn't fire for a while.
/// </summary>
public sealed class FightMainArtillerySS : SpaceshipState
{
    private const float IdleCheckInterval = 1f;

    private BattleTimerWraper? idleCheckTimer;

    public override SpaceshipStateIdEnum StateId => SpaceshipStateIdEnum.FightMainArtillery;

    public override void OnInit() => idleCheckTimer = BattleTimerWraperPool.Instance.Get(_ =>
    {
        if (m_owner.IsMainArtilleryIdle())
        {
            m_owner.EnterFightMainArtillerySS(false);
        }
    });

    public override void OnDestroy()
    {
        BattleTimerWraperPool.Instance.Release(idleCheckTimer);
        idleCheckTimer = null;
    }

    public override void Enter()
    {
        m_owner.ImmobileLookAtMS();
        m_owner.ShowOrHideSTHLine(true);
        idleCheckTimer?.StartForeverTimer(false, nameof(FightMainArtillerySS), IdleCheckInterval);
    }

    public override void Exit()
    {
        if (m_owner.EngineInState(MotionIdEnum.ImmobileLookAt))
        {
            m_owner.RollbackMS(); // otherwise the player has ordered another motion meanwhile
        }

        m_owner.ShowOrHideSTHLine(false);
        idleCheckTimer?.Stop();
    }
}
