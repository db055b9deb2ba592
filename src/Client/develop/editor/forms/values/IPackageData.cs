namespace XPlay;

/// <summary>Something that carries a value of any type.</summary>
public interface IPackageData
{
    object? RawValue { get; }
}
