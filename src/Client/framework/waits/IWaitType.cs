namespace Orv;

/// <summary>Result that code can wait for with <see cref="ObjectWait"/>.</summary>
public interface IWaitType
{
    /// <summary>Outcome of the wait: a value of <see cref="WaitTypeError"/>.</summary>
    int Error { get; set; }
}
