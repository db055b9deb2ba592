namespace Orv;

/// <summary>The answer to an <see cref="IRequest"/>.</summary>
public interface IResponse : IMessage
{
    /// <summary>0 when all went well.</summary>
    int Error { get; set; }

    string? Message { get; set; }

    int RpcId { get; set; }
}
