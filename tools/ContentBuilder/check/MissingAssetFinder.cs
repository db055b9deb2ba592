namespace FleetClient.ContentBuilder;

/// <summary>
/// Finds missing templates and materials that the client's code loads by constant names. At run time only a log message
/// would report them.
/// </summary>
internal static class MissingAssetFinder
{
    /// <param name="paths">
    /// Paths of all assets. A folder without any asset isn't checked, because tests build only a part of the content.
    /// </param>
    public static IEnumerable<string> FindMissing(IReadOnlySet<string> paths) =>
        (from method in MethodCodeReader.FindAll(typeof(ResHelper).Assembly)
         from call in MethodCodeReader.ReadCalls(method)
         let parameters = call.Called.GetParameters()
         let nameIndex = Array.FindIndex(parameters, static parameter => parameter.ParameterType == typeof(string))
         let typeIndex = Array.FindIndex(parameters, static parameter => parameter.ParameterType == typeof(ResPathTypeEnum))
         where nameIndex >= 0 && typeIndex >= 0 && call.Given.Count >= parameters.Length
         let arguments = call.Given.TakeLast(parameters.Length).ToList()
         where arguments[nameIndex] is string { Length: > 0 } && arguments[typeIndex] is int
         let pathType = (ResPathTypeEnum)(int)arguments[typeIndex]
         let text = (string)arguments[nameIndex]
         where text != pathType.ToString() // Scripts get the enum values under their own names.
         let path = ResHelper.GetResPath(pathType, text)
         where !paths.Contains(path) && paths.Any(other => Path.GetDirectoryName(other) == Path.GetDirectoryName(path))
         select $"{method.DeclaringType!.Name} loads '{path}', which doesn't exist").Distinct();
}
