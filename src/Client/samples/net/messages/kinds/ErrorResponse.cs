namespace Orv;

/// <summary>A reply that only contains an error. Created locally and never sent, so it has no opcode.</summary>
public sealed class ErrorResponse : IResponse
{
    public int Error { get; set; }

    public string? Message { get; set; }

    public int RpcId { get; set; }
}
