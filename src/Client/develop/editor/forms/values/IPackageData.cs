namespace XPlay;

/// <summary>A wrapper for a value of any type.</summary>
public interface IPackageData
{
    object? RawValue { get; }
}
