/*
 * Builds the source of one static class for an assembly, whose module initializer passes the List
 * method to ScriptOffers.Join when the module is loaded. List gets a Class call for each exported
 * type and a Port call for each port that MarkedTypes collected.
 */
namespace FleetClient.Bindings;

/// <summary>Generates the code that registers all exported types and script ports of an assembly.</summary>
internal static class ListWriter
{
    public static string Write(MarkedTypes markedTypes, string assembly)
    {
        var source = new SourceBuilder();
        source.Line("namespace FleetClient;");
        // Dots can't occur in a class name, so the assembly "Fleet.Tools" yields
        // OffersOfFleetTools.
        source.Line($"internal static class OffersOf{assembly.Replace(".", "")}");
        source.Line("{");
        source.Line("[System.Runtime.CompilerServices.ModuleInitializer]");
        source.Line("internal static void Join() => ScriptOffers.Join(List);");
        source.Line("private static void List()");
        source.Line("{");
        foreach (var exportedType in markedTypes.ExportedTypes)
        {
            var (name, type) = (Names.Text(exportedType.Type.Name), Names.GetFullName(exportedType.Type));
            source.Line($"ScriptOffers.Class({name}, typeof({type}), {ExportWriter.GetClassName(exportedType.Type)}.Describe);");
        }

        foreach (var port in markedTypes.Ports)
        {
            var type = Names.GetFullName(port);
            // The class name comes from PortWriter.GetClassName, which PortWriter.Write also uses,
            // so this factory and the generated class stay in step.
            source.Line($"ScriptOffers.Port<{type}>(static table => new {PortWriter.GetClassName(port)}(table));");
        }

        source.Line("}");
        source.Line("}");
        return source.ToString();
    }
}
