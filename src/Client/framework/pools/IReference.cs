namespace Orv;

/// <summary>A record that <see cref="ReferencePool"/> keeps.</summary>
public interface IReference
{
    /// <summary>Forgets everything, before the record waits for reuse.</summary>
    void Clear();
}
