namespace Orv;

/// <summary>An answer that only says what went wrong. It has no opcode and never travels.</summary>
public sealed class ErrorResponse : IResponse
{
    public int Error { get; set; }

    public string? Message { get; set; }

    public int RpcId { get; set; }
}
