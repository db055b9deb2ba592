namespace FleetClient;

public sealed partial class TriggerTacticalDeviceAct
{
    /// <summary>Tactical devices that the AI can use.</summary>
    public enum AIDeviceSubTypeEnum
    {
        TacticalCannon = 10, TacticalMainArtillery = 11, TacticalTorpedo = 12, TacticalMissile = 13,
        TacticalEnergyCannon = 14, FighterSquadron = 15, EMP = 16, TacticalAirMine = 18, SentrySatellite = 19,
        Thruster = 61, Transition = 62, ForceField = 64, FightNetwork = 65, InterfereNetwork = 66,
        PointToTransition = 67,
    }

    /// <summary>Target position of a device.</summary>
    public enum TriggerPosTypeEnum { MyPos = 0, MyFront = 1, NearAlly = 2, TargetPos = 3 }

    /// <summary>Destination of a jump.</summary>
    public enum TriggerPointToTransitionTypeEnum { Forward = 0, TargetDirectionMove = 1, TargetDirectionTurn = 2 }
}
