/*
 * Models one nested log, from fight log to frames to actions, in two protobuf shapes. In the first
 * an action carries a type and a byte array, in the second it has an optional sub-message for each
 * kind of data. Further messages hold lists of integer vectors, float vectors and packed integers.
 * The classes have no logic: protobuf-net reads and writes them by member number, so changing a
 * number changes the encoded bytes while renaming a field does not.
 */
using ProtoBuf;

namespace PB;

// Data classes for encoding tests. Not part of the protocol.

public enum TestActionType { TAT_1 = 1, TAT_2 = 2, TAT_3 = 3 }

[ProtoContract]
public sealed class TestActionData1 : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int value;
}

[ProtoContract]
public sealed class TestActionData2 : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int oldValue;
    [ProtoMember(3)] public int newValue;
}

[ProtoContract]
public sealed class TestActionData3 : Extensible
{
    [ProtoMember(1)] public int id;
    [ProtoMember(2)] public int fromX;
    [ProtoMember(3)] public int fromY;
    [ProtoMember(4)] public int toX;
    [ProtoMember(5)] public int toY;
}

[ProtoContract]
public sealed class TestAction1 : Extensible
{
    [ProtoMember(1)] public TestActionType type;
    /// <summary>
    /// OverwriteList makes decoded bytes replace the ones already here; without it, merging into an
    /// existing object would append them.
    /// </summary>
    [ProtoMember(2, OverwriteList = true)] public byte[]? data;
}

[ProtoContract]
public sealed class TestFrame1 : Extensible
{
    [ProtoMember(1)] public int index;
    [ProtoMember(2)] public List<TestAction1> action = [];
}

/// <summary>Variant in which actions contain their data as encoded bytes.</summary>
[ProtoContract]
public sealed class TestFightLog1 : Extensible
{
    [ProtoMember(1)] public int logId;
    [ProtoMember(2)] public List<TestFrame1> frame = [];
}

[ProtoContract]
public sealed class TestAction2 : Extensible
{
    [ProtoMember(1)] public TestActionType type;
    /// <summary>
    /// A null sub-message is not written, so an action with only td1 set spends no bytes on td2 and
    /// td3.
    /// </summary>
    [ProtoMember(2)] public TestActionData1? td1;
    [ProtoMember(3)] public TestActionData2? td2;
    [ProtoMember(4)] public TestActionData3? td3;
}

[ProtoContract]
public sealed class TestFrame2 : Extensible
{
    [ProtoMember(1)] public int index;
    [ProtoMember(2)] public List<TestAction2> action = [];
}

/// <summary>Variant in which actions have one member per data type.</summary>
[ProtoContract]
public sealed class TestFightLog2 : Extensible
{
    [ProtoMember(1)] public int logId;
    [ProtoMember(2)] public List<TestFrame2> frame = [];
}

[ProtoContract]
public sealed class TestIV3 : Extensible
{
    [ProtoMember(1)] public int x;
    [ProtoMember(2)] public int y;
    [ProtoMember(3)] public int z;
}

[ProtoContract]
public sealed class TestFV3 : Extensible
{
    [ProtoMember(1)] public float x;
    [ProtoMember(2)] public float y;
    [ProtoMember(3)] public float z;
}

[ProtoContract]
public sealed class Data1 : Extensible
{
    [ProtoMember(1)] public List<TestIV3> iv3 = [];
}

[ProtoContract]
public sealed class Data2 : Extensible
{
    [ProtoMember(1)] public List<TestFV3> fv3 = [];
}

[ProtoContract]
public sealed class PackedTest : Extensible
{
    /// <summary>
    /// Packing writes the tag and the length once for the whole list: 1, 2, 3 takes 5 bytes instead
    /// of 6.
    /// </summary>
    [ProtoMember(1, IsPacked = true)] public List<int> coords = [];
}
