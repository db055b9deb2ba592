namespace Orv;

/// <summary>A static method that was found by name.</summary>
public abstract class IStaticMethod
{
    /// <summary>Calls the method, with as many arguments as it has parameters, and answers its result.</summary>
    public abstract object? Run(params ReadOnlySpan<object?> arguments);
}
