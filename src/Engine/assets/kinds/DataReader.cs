namespace FleetEngine;

/// <summary>
/// Reads plain values from JSON, by the rules that hold for the members of components in templates. Any thread may
/// read, so no scene object is made on the way.
/// </summary>
internal static class DataReader
{
    /// <param name="json">An object with the type's members.</param>
    /// <param name="file">Where assets that the JSON names are looked for; without it, it may name none.</param>
    /// <exception cref="TemplateException">The JSON does not fit.</exception>
    public static T Read<T>(byte[] json, AssetFile? file = null)
        where T : notnull => Read<T>(new TemplateDocument(json), file);

    /// <inheritdoc cref="Read{T}(byte[], AssetFile)"/>
    public static T Read<T>(TemplateDocument document, AssetFile? file)
        where T : notnull
    {
        var value = default(T);
        var members = new MemberReader(file, document, new TemplateTree(isScene: false));
        document.Read(document.Root, () => value = (T?)members.Read(document.Root, typeof(T), holder: null));
        return document.Mistakes.Count == 0 ? value! : throw new TemplateException(document.Mistakes);
    }
}
