/*
 * Checks how damaged protobuf messages are handled: what is logged, what the player is shown and
 * whether the session ends. The constructor initializes the event manager and then records popups
 * and disconnects in notifications. Other tests call the decoder more directly and measure the
 * memory it allocates, since a small message must not cause large allocations.
 */
using PB;
using ProtoBuf.Meta;

namespace FleetClient.Tests.Net;

public sealed class ProtobufNetUtilTests : IDisposable
{
    private readonly TestHost host = TestHost.Create();
    private readonly List<string> notifications = [];

    public ProtobufNetUtilTests()
    {
        // The event manager is initialized before the listeners are registered, and Dispose
        // destroys it instead of removing them one by one.
        EventManager.Instance.Init();
        CommonEvents.ShowTopPopup.Listen(info => notifications.Add($"{info.m_contentText}/{info.m_buttonOkText}"));
        NetworkEvents.DisconnectPermanently.Listen(() => notifications.Add("disconnected"));
    }

    public void Dispose()
    {
        EventManager.Instance.DestroySingleton();
        host.Dispose();
    }

    [Theory]
    [InlineData("08")] // ends inside a member
    [InlineData("0F00")] // no such wire type
    [InlineData("0AFFFFFFFF0700")] // longer than the message
    [InlineData("08FFFFFFFFFFFFFFFFFFFF01")] // a number of too many bytes
    [InlineData("0C")] // end of a group that was never started
    public void MalformedMessageIsLoggedAndEndsTheSession(string hex)
    {
        var bytes = Convert.FromHexString(hex);

        // A damaged message yields null rather than an exception, so callers have to check the
        // result.
        Assert.Null(ProtobufNetUtil.Deserialize<S2CHeartBeat>(bytes));

        host.ExpectError($"Protobuf Deserialize, type: PB.S2CHeartBeat : bytes:{string.Join(',', bytes)}, : Message(");
        // The order matters: the popup is shown before the disconnect is announced.
        Assert.Equal(["协议解析异常/返回登录", "disconnected"], notifications);
    }

    [Fact]
    public void UnreadableReplayShowsAPopupAndKeepsTheSession()
    {
        // The byte 8 announces a number that doesn't follow. The same damage ends the session for
        // a heartbeat, but a replay gets a popup of its own and no disconnect.
        Assert.Null(ProtobufNetUtil.Deserialize<LogData>([8]));

        host.ExpectError("PB.LogData : bytes:8, :");
        Assert.Equal(["战报数据解析异常/确定"], notifications);
    }

    [Fact]
    public void LoginBytesAreNeverLogged()
    {
        var bytes = ProtobufNetUtil.Serialize(new S2CReconnect { loginData = new() { token = "secret" } });

        // Cutting off the last byte makes decoding fail while the token is still in the data. The
        // log may then give the length but not the bytes.
        Assert.Null(ProtobufNetUtil.Deserialize<S2CReconnect>(bytes[..^1]));

        host.ExpectError($"PB.S2CReconnect : length:{bytes.Length - 1} :");
        // Logged bytes appear as decimal numbers, and 115,101,99 are the letters "sec". Both forms
        // of the token are searched for.
        Assert.DoesNotContain(host.Lines, line => line.Contains("115,101,99") || line.Contains("secret"));
    }

    /// <summary>The serializer would allocate the 268 MB that the length of an unknown member claims.</summary>
    [Fact]
    public void LengthBeyondTheMessageIsRejected()
    {
        var body = Convert.FromHexString("0A04089316" + "12FFFFFF7F" + "BA050305");
        var allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
        Assert.Throws<InvalidDataException>(() => ProtobufNetUtil.Decode<S2CCheckSettle>(body));
        // The counter covers the current thread alone, so tests running in parallel don't disturb
        // it. The limit is far below the claimed 268 MB.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - allocatedBefore, 0, 1_000_000);
    }

    /// <summary>Repeated members must not copy all earlier data each time.</summary>
    [Theory]
    [InlineData("F83F01", typeof(S2CHeartBeat))] // unknown members
    [InlineData("120105", typeof(LogAction))] // a string member that is repeated
    public void DecodingMemoryIsProportionalToTheMessage(string fragment, Type messageType)
    {
        // The type is prepared before measuring, so that building its model doesn't count.
        ProtobufNetUtil.WarmUp(messageType);
        // 20,000 fragments of 3 bytes make 60,000 bytes, which allows 6 MB. Copying all earlier
        // data each time would take about 20,000 * 30,000 bytes, or 600 MB.
        var body = Convert.FromHexString(string.Concat(Enumerable.Repeat(fragment, 20_000)));
        var allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
        RuntimeTypeModel.Default.Deserialize(new ReadOnlyMemory<byte>(body), type: messageType);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - allocatedBefore, 0, 100 * body.Length);
    }

    [Fact]
    public void WarmUpIncludesNestedMessages()
    {
        // The outer message alone is named, and ReprisalGameState must be prepared along with it.
        ProtobufNetUtil.WarmUp(typeof(S2CUpdateGameState));

        Assert.True(RuntimeTypeModel.Default.IsDefined(typeof(ReprisalGameState)));
    }

    /// <summary>
    /// A wrong type is a programming error, so unlike damaged data it throws instead of returning
    /// null.
    /// </summary>
    [Fact]
    public void DeserializingANonMessageClassThrows() =>
        Assert.Throws<InvalidOperationException>(() => ProtobufNetUtil.Deserialize<TestHost>([8, 1]));
}
