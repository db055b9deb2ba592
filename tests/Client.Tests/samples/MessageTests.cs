/*
 * Pins the protobuf bytes of a few messages and sends all message types through serialisation and
 * back. The types are found by their attribute, so a new message is covered without being listed
 * here.
 */
using System.Reflection;
using Orv;

namespace FleetClient.Tests.Samples;

/// <summary>Serialisation of the sample game's messages.</summary>
public sealed class MessageTests
{
    [Fact]
    public void SampleMessagesSerializeToTheExpectedBytes()
    {
        // D005 is the key of field 90 as a varint (90 * 8 = 720), followed by the value 7.
        Assert.Equal("D00507", ToHex(new C2G_Ping { RpcId = 7 }));
        Assert.Equal("080720AC02", ToHex(new G2C_EnterMap { RpcId = 7, MyId = 300 }));
        // The list isn't packed: key 10 is repeated before each element, and 300 takes the two
        // bytes AC02.
        Assert.Equal("1001100210AC02", ToHex(new M2C_RemoveUnits { Units = [1, 2, 300] }));
        Assert.Equal("0D0000A0411D0000A041D00501", ToHex(new C2M_PathfindingResult { RpcId = 1, X = 20, Z = 20 }));
    }

    [Fact]
    public void SampleMessagesSurviveARoundTrip()
    {
        var messageTypes = typeof(C2G_Ping).Assembly.GetTypes()
            .Where(static type => type.IsDefined(typeof(MessageAttribute))).ToArray();
        // Adding a message with a new opcode means raising this number.
        Assert.Equal(
            31, messageTypes.Select(static type => type.GetCustomAttribute<MessageAttribute>()!.Opcode).Distinct().Count());
        foreach (var type in messageTypes)
        {
            var message = Activator.CreateInstance(type)!;
            foreach (var property in type.GetProperties())
            {
                property.SetValue(message, CreateValue(property.PropertyType));
            }

            var copy = ProtobufHelper.FromStream(type, new MemoryStream(ProtobufHelper.ToBytes(message)));
            // Comparing JSON also covers nested messages and lists.
            Assert.Equal(Orv.JsonHelper.ToJson(message), Orv.JsonHelper.ToJson(copy));
        }
    }

    private static string ToHex(object message) => Convert.ToHexString(ProtobufHelper.ToBytes(message));

    /// <summary>
    /// The values are chosen to be easily lost: a long beyond 32 bits, non-ASCII text, zeros inside
    /// lists and an empty nested message. Other property types fall through to MoveInfo, and
    /// setting the property then throws, so a new type needs its own case.
    /// </summary>
    private static object CreateValue(Type type) =>
        type == typeof(int) ? 300
        : type == typeof(long) ? 1L << 40
        : type == typeof(float) ? -2.5f
        : type == typeof(string) ? "舰队"
        : type == typeof(List<int>) ? new List<int> { 0, 5 }
        : type == typeof(List<long>) ? new List<long> { 0, -5 }
        : type == typeof(List<float>) ? new List<float> { 0, 0.5f }
        : type == typeof(List<UnitInfo>) ? new List<UnitInfo> { new() { UnitId = 3, Ks = [1] }, new() }
        : type == typeof(UnitInfo) ? new UnitInfo { UnitId = 4, MoveInfo = new MoveInfo { X = [0, 1] } }
        : new MoveInfo { TurnSpeed = 9 };
}
