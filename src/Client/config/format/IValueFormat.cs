namespace Orv;

/// <summary>How the values of one column type stand in a row's message.</summary>
internal interface IValueFormat<T>
{
    /// <summary>Reads the value behind the key. A list is added to what the column holds already.</summary>
    static abstract T Read(ref WireReader reader, WireKey key, T before);

    /// <summary>Writes the field, or nothing for a value that an absent field stands for.</summary>
    static abstract void Write(WireWriter writer, int tag, T value);
}
