namespace FleetClient;

/// <summary>How the player aims a tactical device.</summary>
public enum TacticalLaunchTypeEnum
{
    NotTactical = -1, T_0 = 0, T_1 = 1, T_2 = 2, T_3 = 3, T_4 = 4, T_5 = 5, T_10 = 10, T_11 = 11, T_20 = 20, T_21 = 21,
    T_22 = 22, T_30 = 30, T_31 = 31, T_32 = 32, T_33 = 33, T_34 = 34, T_35 = 35, T_36 = 36,
}
