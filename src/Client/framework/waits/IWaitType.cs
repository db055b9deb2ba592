namespace Orv;

/// <summary>A result that <see cref="ObjectWait"/> can wait for.</summary>
public interface IWaitType
{
    /// <summary>One of <see cref="WaitTypeError"/>.</summary>
    int Error { get; set; }
}
