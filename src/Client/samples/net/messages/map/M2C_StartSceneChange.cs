using ProtoBuf;

namespace Orv;

/// <summary>Tells a client to load the map with this name.</summary>
[Message(OuterOpcode.M2C_StartSceneChange)]
[ProtoContract]
public sealed class M2C_StartSceneChange : Object, IActorMessage
{
    [ProtoMember(1)] public long SceneInstanceId { get; set; }
    [ProtoMember(2)] public string? SceneName { get; set; }
}
