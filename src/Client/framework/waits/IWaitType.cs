namespace Orv;

/// <summary>A result type for <see cref="ObjectWait"/>.</summary>
public interface IWaitType
{
    /// <summary>A value of <see cref="WaitTypeError"/>.</summary>
    int Error { get; set; }
}
