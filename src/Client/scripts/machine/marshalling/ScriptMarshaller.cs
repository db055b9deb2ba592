namespace FleetClient;

/// <summary>Converts values between C# and Lua. Non-generic base class for types known only at run time.</summary>
internal abstract class ScriptMarshaller
{
    /// <summary>Description of the Lua type that this marshaller accepts, for error messages.</summary>
    public abstract string ExpectedType { get; }

    public abstract void PushBoxed(nint state, object? value);

    public abstract bool TryReadBoxed(nint state, int index, out object? value);
}

/// <summary>
/// Converts values of one type between C# and Lua. Stack indices must be positive. Push leaves exactly one value on the
/// stack, the other methods leave none.
/// </summary>
internal abstract class ScriptMarshaller<T> : ScriptMarshaller
{
    /// <summary>
    /// The marshaller for this type. A static readonly field, so that the JIT compiler can inline its methods.
    /// </summary>
    public static readonly ScriptMarshaller<T> Default = (ScriptMarshaller<T>)ScriptMarshallers.Create(typeof(T));

    public abstract void Push(nint state, T value);

    /// <summary>Reads a value. Returns false if its type is wrong, or if it is nil and the type can't be null.</summary>
    public abstract bool TryRead(nint state, int index, out T value);

    /// <summary>True if the value is acceptable for a parameter of this type. Used to choose between overloads.</summary>
    public virtual bool Accepts(nint state, int index) => TryRead(state, index, out _);

    public sealed override void PushBoxed(nint state, object? value) => Push(state, (T)value!);

    public sealed override bool TryReadBoxed(nint state, int index, out object? value)
    {
        var success = TryRead(state, index, out var typedValue);
        value = typedValue;
        return success;
    }
}
