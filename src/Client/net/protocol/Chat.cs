/*
 * Defines the protobuf messages that fetch channels and private conversations, send a message, and
 * mark a conversation as read. ChatInfo is one message; ChatChannel holds the counters of a
 * channel, and ChannelMessage joins the two. Sending is answered with the channel's counters only,
 * while messages arrive as ChatInfo in S2CPushMsg and in the list replies.
 */
using ProtoBuf;

namespace PB;

// Chat channels and private conversations.

public enum ChatType { WORLD_CHAT = 0, PRIVY_CHAT = 1, UNION_CHAT = 2, TEAM_CHAT = 3, NEAR_CHAT = 4, DUNGEON_CHAT = 5 }

[ProtoContract]
public sealed class PriviesChatReadTime : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long roleId;
    /// <summary>
    /// An int, whereas ChatInfo.time is a long, so widen this one before comparing them.
    /// </summary>
    [ProtoMember(2, IsRequired = true)] public int time;
}

[ProtoContract]
public sealed class ChatInfo : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long id;
    /// <summary>
    /// Required, so WORLD_CHAT is written although it is 0.
    /// </summary>
    [ProtoMember(2, IsRequired = true)] public ChatType chatType;
    [ProtoMember(3, IsRequired = true)] public SimplePlayer sender = null!;
    [ProtoMember(4, IsRequired = true)] public long receiverId;
    [ProtoMember(5, IsRequired = true)] public string content = null!;
    [ProtoMember(6, IsRequired = true)] public long time;
    [ProtoMember(7, IsRequired = true)] public bool visible;
}

[ProtoContract]
public sealed class ChatChannel : Extensible
{
    /// <summary>
    /// Optional, so WORLD_CHAT, being 0, is not written, and a missing type reads back as
    /// WORLD_CHAT.
    /// </summary>
    [ProtoMember(1)] public ChatType chatType;
    [ProtoMember(2)] public int todaySendCount;
    [ProtoMember(3)] public int lastSendTime;
    [ProtoMember(4)] public int todayBuyCount;
}

[ProtoContract]
public sealed class ChannelMessage : Extensible
{
    /// <summary>
    /// Null if the entry has messages but no counters, so test it before use.
    /// </summary>
    [ProtoMember(1)] public ChatChannel? channel;
    [ProtoMember(2)] public List<ChatInfo> chatInfo = [];
}

[ProtoContract]
public sealed class C2SGetList : Extensible
{
    [ProtoMember(1)] public List<ChatType> chatType = [];
}

[ProtoContract]
public sealed class S2CGetList : Extensible
{
    [ProtoMember(1)] public List<ChannelMessage> channelMessage = [];
}

[ProtoContract]
public sealed class C2SSendMsg : Extensible
{
    [ProtoMember(1)] public ChatType chatType;
    /// <summary>
    /// Left out when 0; ChatInfo, by contrast, writes its receiverId even then.
    /// </summary>
    [ProtoMember(2)] public long receiverId;
    [ProtoMember(3)] public string? content;
}

[ProtoContract]
public sealed class S2CSendMsg : Extensible
{
    [ProtoMember(1)] public ChatChannel? channel;
}

[ProtoContract]
public sealed class S2CPushMsg : Extensible
{
    [ProtoMember(1)] public List<ChatInfo> chat = [];
}

[ProtoContract] public sealed class C2SGetPrivies : Extensible;

[ProtoContract]
public sealed class S2CGetPrivies : Extensible
{
    [ProtoMember(1)] public ChatChannel? channel;
    [ProtoMember(2)] public List<ChatInfo> chat = [];
    [ProtoMember(3)] public List<PriviesChatReadTime> readTime = [];
}

[ProtoContract]
public sealed class S2CChatUpdateChannels : Extensible
{
    [ProtoMember(1)] public List<ChatChannel> channel = [];
}

[ProtoContract]
public sealed class C2SPriviesRead : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long roleId;
}

/// <summary>
/// Has the same two fields as PriviesChatReadTime, so it can replace the entry with that roleId.
/// </summary>
[ProtoContract]
public sealed class S2CPriviesRead : Extensible
{
    [ProtoMember(1, IsRequired = true)] public long roleId;
    [ProtoMember(2, IsRequired = true)] public int time;
}
