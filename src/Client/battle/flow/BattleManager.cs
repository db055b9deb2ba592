namespace FleetClient;

/// <summary>A running battle on the side of the scene: begins, runs and ends all that belongs to it.</summary>
public sealed class BattleManager : BaseManager<BattleManager>
{
    /// <summary>The player is on the way into a battle or in one.</summary>
    public bool IsEnterBattle { get; set; }

    /// <summary>Does nothing while a battle runs.</summary>
    public void Init()
    {
    }

    /// <param name="isRunLastStateExit">Whether the state that ends hears of it.</param>
    public void ChangeState(BattleManagerStateIdEnum stateId, bool isRunLastStateExit)
    {
    }

    public bool IsInState(BattleManagerStateIdEnum stateId) => false;

    /// <summary>It is over, though its end may still be shown.</summary>
    public bool IsBattleEnd() => false;

    /// <summary>Plays a battle that presents a device from its beginning.</summary>
    public void Reset()
    {
    }

    public void PlayDeviceShow()
    {
    }

    /// <summary>Lights a battle that presents a device, or gives the scene behind it its own light back.</summary>
    public void OpenDeviceShow(bool isOpen)
    {
    }
}
