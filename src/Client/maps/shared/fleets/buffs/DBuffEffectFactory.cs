using PB;

namespace FleetClient;

public static class DBuffEffectFactory
{
    /// <summary>
    /// Creates the effect of a buff on a fleet. Returns null and logs an error if the buff type doesn't apply to fleets on
    /// maps.
    /// </summary>
    public static DBaseBuffEffect? GetBuffEffect(DFleet fleet, FunctionBuff buff)
    {
        switch (buff.functionBuffId)
        {
            case FunctionBuffId.FLEET_MOVE_SPEED:
                return new DBaseBuffEffect(fleet, buff);
            case FunctionBuffId.FLEET_INVISIBLE:
                return new DStealthBE(fleet, buff);
            default:
                Logger.LogErrorUnlimited(
                    $"DBuffEffect : can not find data : buffEffectType({buff.functionBuffId})");
                return null;
        }
    }
}
