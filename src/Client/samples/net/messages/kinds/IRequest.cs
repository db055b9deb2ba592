namespace Orv;

/// <summary>A message that is answered. The answer carries the same number.</summary>
public interface IRequest : IMessage
{
    int RpcId { get; set; }
}
