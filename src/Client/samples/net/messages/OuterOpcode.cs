/*
 * Gives each message its own number, without gaps from 10002 to 10031. Client and server must use
 * the same values, because a receiver with a different table would take a message for another
 * type.
 */
namespace Orv;

/// <summary>Opcodes of the messages between clients and servers.</summary>
public static class OuterOpcode
{
    public const ushort C2M_TestRequest = 10002;
    public const ushort M2C_TestResponse = 10003;
    public const ushort Actor_TransferRequest = 10004;
    public const ushort Actor_TransferResponse = 10005;
    public const ushort C2G_EnterMap = 10006;
    public const ushort G2C_EnterMap = 10007;
    public const ushort MoveInfo = 10008;
    public const ushort UnitInfo = 10009;
    public const ushort M2C_CreateUnits = 10010;
    public const ushort M2C_CreateMyUnit = 10011;
    public const ushort M2C_StartSceneChange = 10012;
    public const ushort M2C_RemoveUnits = 10013;
    /// <summary>
    /// Sent by MoveHelper. Its M2C counterpart is 10016, not 10015, so a counterpart's opcode can't
    /// be derived by adding one.
    /// </summary>
    public const ushort C2M_PathfindingResult = 10014;
    public const ushort C2M_Stop = 10015;
    public const ushort M2C_PathfindingResult = 10016;
    public const ushort M2C_Stop = 10017;
    /// <summary>
    /// PingComponent sends this request and casts the reply to G2C_Ping.
    /// </summary>
    public const ushort C2G_Ping = 10018;
    public const ushort G2C_Ping = 10019;
    public const ushort G2C_Test = 10020;
    public const ushort C2M_Reload = 10021;
    public const ushort M2C_Reload = 10022;
    public const ushort C2R_Login = 10023;
    public const ushort R2C_Login = 10024;
    public const ushort C2G_LoginGate = 10025;
    public const ushort G2C_LoginGate = 10026;
    public const ushort G2C_TestHotfixMessage = 10027;
    public const ushort C2M_TestRobotCase = 10028;
    public const ushort M2C_TestRobotCase = 10029;
    public const ushort C2M_TransferMap = 10030;
    /// <summary>
    /// Highest number in use; a new message can take 10032 without shifting the others.
    /// </summary>
    public const ushort M2C_TransferMap = 10031;
}
