namespace FleetClient;

/// <summary>Taunt: forces the ship to attack. The client handles the effect.</summary>
public sealed class RidiculeLSMBE : LSMBaseBuffEffect
{
    public RidiculeLSMBE(LSMSpaceship ownerShip, BuffTData buffTData, int sourceShipId)
        : base(ownerShip, buffTData, sourceShipId)
    {
        if (buffTData.m_time > 0)
        {
            StartTimer(0);
        }
    }

    public override bool IsFinish() => m_buffData.stackNum < 1 || base.IsFinish();

    public override void Reset() => End();

    protected override void TWCB(bool isOver) => End();
}
