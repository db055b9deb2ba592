namespace Orv;

/// <summary>The reply to an <see cref="IRequest"/>.</summary>
public interface IResponse : IMessage
{
    /// <summary>Error code, such as a value of <see cref="ErrorCore"/>. 0 on success.</summary>
    int Error { get; set; }

    string? Message { get; set; }

    int RpcId { get; set; }
}
