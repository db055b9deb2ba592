namespace Orv;

/// <summary>A static method found by name through reflection.</summary>
public abstract class IStaticMethod
{
    /// <summary>Calls the method and returns its result. Pass as many arguments as it has parameters.</summary>
    public abstract object? Run(params ReadOnlySpan<object?> arguments);
}
