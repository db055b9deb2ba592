namespace Orv;

/// <summary>A message with a reply, which has the same <see cref="RpcId"/>.</summary>
public interface IRequest : IMessage
{
    int RpcId { get; set; }
}
