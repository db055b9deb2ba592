namespace FleetClient;

/// <summary>How values of one type cross between the client and the scripts, for values of unknown type.</summary>
internal abstract class ScriptMarshaller
{
    /// <summary>What a script must give, for its error messages.</summary>
    public abstract string Expects { get; }

    public abstract void PushBoxed(nint state, object? value);

    public abstract bool TryReadBoxed(nint state, int index, out object? value);
}

/// <summary>
/// How values of one type cross between the client and the scripts. An index is always positive, and nothing is left on
/// the stack but the value that was pushed.
/// </summary>
internal abstract class ScriptMarshaller<T> : ScriptMarshaller
{
    /// <summary>The one for this type. The compiler at run time sees through this field to the class itself.</summary>
    public static readonly ScriptMarshaller<T> Of = (ScriptMarshaller<T>)ScriptMarshallers.Make(typeof(T));

    public abstract void Push(nint state, T value);

    /// <summary>Reads the value; false when it is of another kind, or nil where the type has no null.</summary>
    public abstract bool TryRead(nint state, int index, out T value);

    /// <summary>Whether an overload with this parameter may take the value.</summary>
    public virtual bool Fits(nint state, int index) => TryRead(state, index, out _);

    public sealed override void PushBoxed(nint state, object? value) => Push(state, (T)value!);

    public sealed override bool TryReadBoxed(nint state, int index, out object? value)
    {
        var worked = TryRead(state, index, out var read);
        value = read;
        return worked;
    }
}
