/*
 * Pins down the protobuf wire format of the messages. The Golden pairs are checked in both
 * directions, and the other tests cover absent, packed, unpacked and unknown fields. Hex strings
 * may contain spaces for readability, which are removed before conversion.
 */
using PB;
using ProtoBuf.Meta;

namespace FleetClient.Tests.Net.Protocol;

public class MessageBytesTests
{
    /// <summary>Messages with the bytes that the server uses for them.</summary>
    public static TheoryData<object, string> Golden => new()
    {
        { new C2SHeartBeat(), "" },
        { new C2SPushReply(), "" },
        { new C2SPushReply { index = [-5, -6] }, "08FBFFFFFFFFFFFFFFFF01 08FAFFFFFFFFFFFFFFFF01" }, // unpacked: one tag each
        { new XYZPos { xyz = [1, 2, 3] }, "0A03010203" }, // packed
        { new PackedTest { coords = [1, 300] }, "0A0301AC02" },
        { new S2CResult { type = ResultType.ERR_LEVEL_DIALOG }, "10FDFFFFFFFFFFFFFFFF01" },
        { new C2SSwitchFB { state = 0 }, "0800" }, // required members are written even if 0
        { new S2CLegionBeKickOut { beKickOut = false }, "0800" },
        { new CommonLikeData { updateType = CommonLikeUpdateType.CL_ADD }, "0800 880402" },
        { new S2CMoveFleet { task = new() { fromPos = new() { x = 0.5f } } }, "1207 0A05 0D0000003F" },
        { new FightBullet { child = { new() { turnCount = 1 }, new() } }, "5A022001 5A00" },
        { new LogAction { type = LogActionType.AT_Move, data = [7, 8] }, "0805 12020708" },
    };

    [Theory]
    [MemberData(nameof(Golden))]
    public void MessagesSerializeToTheExpectedBytes(object message, string hex)
    {
        var bytes = Convert.FromHexString(hex.Replace(" ", ""));

        Assert.Equal(bytes, ProtobufNetUtil.Serialize(message));
        // The static type is only object, so the runtime type has to be passed for decoding.
        var decoded = RuntimeTypeModel.Default.Deserialize((ReadOnlyMemory<byte>)bytes, type: message.GetType());
        Assert.Equivalent(message, decoded, strict: true);
    }

    [Fact]
    public void MissingMembersReadAsZeroOrEmptyList()
    {
        // These bytes hold field 1 with the value 5 and nothing else, so pos and resources are
        // absent.
        var element = Decode<DungeonMapElement>("0805");

        Assert.Equal(MapEntityType.GATE, element.type);
        Assert.Null(element.pos);
        Assert.Empty(element.resources);
        // An absent status reads as 0, which the enum does not define. Code that switches on it
        // must expect such a value.
        Assert.False(Enum.IsDefined(Decode<DungeonFleet>("").status));
    }

    [Fact]
    public void RepeatedNumbersAreReadPackedAndUnpacked()
    {
        // Each member gets the form it is not written in: 0801 0802 repeats the tag for each
        // number, while 0A020102 has one tag, a length of 2 and both numbers.
        Assert.Equal([1, 2], Decode<XYZPos>("0801 0802").xyz);
        Assert.Equal([1, 2], Decode<C2SPushReply>("0A020102").index);
    }

    [Fact]
    public void UnknownMembersSurviveARoundTrip()
    {
        // Unknown field 200 is "new" in the message and 5 in its inner record.
        const string hex = "0A05 0807 C00C05 C20C036E6577";

        var message = Decode<S2CQuickly>(hex);
        // Changing a known member proves that the message is really written anew. The id goes from
        // 7 to 8 and still fits in one byte, so the length prefix stays 05.
        message.assemblyLine.id++;

        Assert.Equal(hex.Replace(" ", "").Replace("0807", "0808"),
            Convert.ToHexString(ProtobufNetUtil.Serialize(message)));
    }

    [Fact]
    public void EveryCatalogueMessageCanBeDeserialized()
    {
        // A separate model keeps this setting away from the shared default one. Without
        // AutoCompile, no serializer is compiled for each of the many types.
        var model = RuntimeTypeModel.Create();
        model.AutoCompile = false;

        // Enums are skipped because they cannot be read as messages. Empty input is a valid
        // message without fields, so this tests that each type's contract can be built and an
        // instance created.
        Assert.All(MessageCatalogue.Types.Where(type => type.IsClass),
            type => Assert.IsType(type, model.Deserialize(ReadOnlyMemory<byte>.Empty, type: type)));
    }

    private static T Decode<T>(string hex)
        where T : class => ProtobufNetUtil.Deserialize<T>(Convert.FromHexString(hex.Replace(" ", "")))!;
}
