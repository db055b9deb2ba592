namespace Orv;

/// <summary>
/// Ranges of opcodes. Up to <see cref="PbMaxOpcode"/>, messages are serialised as Protocol Buffers, from
/// <see cref="JsonMinOpcode"/> on as JSON. Opcodes in between aren't used.
/// </summary>
public static class OpcodeRangeDefine
{
    public const ushort PbMinOpcode = 10001;
    public const ushort OuterMinOpcode = 10001;
    public const ushort OuterMaxOpcode = 20000;
    public const ushort InnerMinOpcode = 20001;
    public const ushort PbMaxOpcode = 30000;
    public const ushort MongoMinOpcode = 30001;
    public const ushort InnerMaxOpcode = 40000;
    public const ushort JsonMinOpcode = 50000;
    public const ushort JsonMaxOpcode = 60000;
    public const ushort MaxOpcode = 60000;
}
