namespace XPlay;

/// <summary>Wraps a primitive value in an object.</summary>
public sealed class P<T> : IPackageData
{
    public T? value;

    public object? RawValue => value;

    public static implicit operator P<T>(T? value) => new() { value = value };

    public static implicit operator T?(P<T> package) => package.value;
}
