using ProtoBuf;

namespace Orv;

/// <summary>Name of the map to load.</summary>
[Message(OuterOpcode.M2C_StartSceneChange)]
[ProtoContract]
public sealed class M2C_StartSceneChange : Object, IActorMessage
{
    [ProtoMember(1)] public long SceneInstanceId { get; set; }
    [ProtoMember(2)] public string? SceneName { get; set; }
}
