/*
 * Checks the lookup from protocol ids to message types and the proto text generated from message
 * classes, against expectations written out in full.
 */
using PB;

namespace FleetClient.Tests.Net.Protocol;

public class MessageCatalogueTests
{
    /// <summary>
    /// Null means that the lookup has no message type for that direction. An unknown id such as -1
    /// gives null both ways instead of an exception.
    /// </summary>
    [Theory]
    [InlineData(ProtoIdDefine.LOGIN_LOGIN, typeof(C2SLogin), typeof(S2CLogin))]
    [InlineData(ProtoIdDefine.LOGIN_KICK, null, typeof(S2CKick))]
    [InlineData(ProtoIdDefine.COMMON_PUSH_REPLY, typeof(C2SPushReply), null)]
    [InlineData(ProtoIdDefine.FIGHT_HEARTBEAT, null, null)]
    [InlineData(-1, null, null)]
    public void ProtocolIdsMapToMessageTypes(int id, Type? fromClient, Type? fromServer)
    {
        Assert.Equal(fromClient, MessageCatalogue.FromClient(id));
        Assert.Equal(fromServer, MessageCatalogue.FromServer(id));
    }

    [Fact]
    public void ProtoTextDescribesAMessageWithItsParts()
    {
        var parts = MessageCatalogue.GetNestedTypes(typeof(RapidData));
        // Both pos and dir use XYZPos, but it is listed once, after the type that needs it.
        Assert.Equal([typeof(RapidData), typeof(XYZPos)], parts);
        Assert.Equal("""
            syntax = "proto2";

            message RapidData {
              required int32 entityId = 1;
              optional XYZPos pos = 2;
              optional XYZPos dir = 3;
              optional int32 speed = 4;
              optional int32 lockedTargetId = 5;
            }

            message XYZPos {
              repeated int32 xyz = 1 [packed = true];
            }

            """, ProtoSchemaGenerator.Generate(parts));
    }

    [Fact]
    public void ProtoTextListsTheZeroValueFirst()
    {
        var text = ProtoSchemaGenerator.GenerateType(typeof(MapEntityType));

        // Proto2 takes an enum's first value as its default, so GATE = 0 must come before NONE =
        // -1.
        Assert.StartsWith("enum MapEntityType {\n  GATE = 0;\n  NONE = -1;\n", text);
    }
}
