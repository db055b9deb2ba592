using Microsoft.CodeAnalysis;

namespace FleetClient.Bindings;

/// <summary>
/// Writes what lies between the client and its scripts: a function for each offered member, the client's side of ports,
/// and the reading of records; and lists of classes that are looked for at run time. It looks at the whole assembly
/// each time, since an offer changes what its heirs list.
/// </summary>
[Generator(LanguageNames.CSharp)]
public sealed class BindingsGenerator : IIncrementalGenerator
{
    public void Initialize(IncrementalGeneratorInitializationContext context) =>
        context.RegisterSourceOutput(context.CompilationProvider, Write);

    private static void Write(SourceProductionContext output, Compilation compilation)
    {
        var marked = new MarkedTypes(compilation);
        foreach (var row in marked.Rows)
        {
            output.AddSource($"{Names.Plain(row)}.Row.g.cs", RowWriter.Write(row));
        }

        foreach (var port in marked.Ports)
        {
            output.AddSource($"{Names.Plain(port)}.Port.g.cs", PortWriter.Write(port));
        }

        foreach (var offer in marked.Offers)
        {
            var members = new MemberList(offer, marked);
            members.ReportMissing(output);
            output.AddSource($"{Names.Plain(offer.Type)}.Offer.g.cs", new OfferWriter(offer.Type, members).Write());
        }

        if (marked.Offers.Any() || marked.Ports.Any())
        {
            output.AddSource("Offers.g.cs", ListWriter.Write(marked, compilation.AssemblyName ?? ""));
        }

        var lists = new ClassLists(compilation);
        if (lists.Any)
        {
            output.AddSource("ClassLists.g.cs", lists.Write());
        }
    }
}
