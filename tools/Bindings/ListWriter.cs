namespace FleetClient.Bindings;

/// <summary>Generates the code that registers all exported types and script ports of an assembly.</summary>
internal static class ListWriter
{
    public static string Write(MarkedTypes marked, string assembly)
    {
        var source = new Source();
        source.Line("namespace FleetClient;");
        source.Line($"internal static class OffersOf{assembly.Replace(".", "")}");
        source.Line("{");
        source.Line("[System.Runtime.CompilerServices.ModuleInitializer]");
        source.Line("internal static void Join() => ScriptOffers.Join(List);");
        source.Line("private static void List()");
        source.Line("{");
        foreach (var offer in marked.Offers)
        {
            var (name, type) = (Names.Text(offer.Type.Name), Names.Full(offer.Type));
            source.Line($"ScriptOffers.Class({name}, typeof({type}), {OfferWriter.ClassName(offer.Type)}.Describe);");
        }

        foreach (var port in marked.Ports)
        {
            var type = Names.Full(port);
            source.Line($"ScriptOffers.Port<{type}>(static table => new {PortWriter.ClassName(port)}(table));");
        }

        source.Line("}");
        source.Line("}");
        return source.ToString();
    }
}
