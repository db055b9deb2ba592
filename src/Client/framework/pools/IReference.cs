namespace Orv;

/// <summary>An object that can be stored in <see cref="ReferencePool"/>.</summary>
public interface IReference
{
    /// <summary>Resets the object before it is returned to the pool.</summary>
    void Clear();
}
