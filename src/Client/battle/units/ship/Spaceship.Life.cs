namespace FleetClient;

// What it is going through.
public sealed partial class Spaceship
{
    /// <param name="isRunLastStateExit">Whether the state that ends hears of it.</param>
    public void ChangeState(SpaceshipStateIdEnum state, bool isRunLastStateExit)
    {
    }

    public bool IsInState(SpaceshipStateIdEnum state) => false;

    public bool LastStateIs(SpaceshipStateIdEnum state) => false;

    public override bool IsInNormalState() => false;

    public override bool CanBeAttacked() => false;

    /// <summary>Whether it has a place in the row of the player's ships.</summary>
    public bool IsCanShowSPShotcuts() => false;

    /// <summary>Not destroyed, not lost and not gone.</summary>
    public bool IsExist() => false;

    /// <summary>Begins or ends the long shot of the main artillery, which keeps it from turning.</summary>
    public void EnterFightMainArtillerySS(bool isEnter)
    {
    }

    /// <summary>Seconds until it is gone; 0 when it doesn't retreat.</summary>
    public int GetRetreatRemainTimeInt() => 0;

    public bool IsInterruptRetreat => false;

    public void InterruptRetreat()
    {
    }

    /// <summary>Nothing is left of its structure.</summary>
    public void BeDestroyed()
    {
    }

    public void Explosion()
    {
    }

    /// <summary>Starts the time after which a lost ship is cleared away.</summary>
    public void StartExistTW()
    {
    }

    public bool IsExistTWFinish() => false;
}
