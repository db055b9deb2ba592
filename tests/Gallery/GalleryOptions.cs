/*
 * Turns the command line into an immutable record that the gallery's start code reads. Parse takes
 * arguments from a queue and replaces the record with a changed copy for each option, so a
 * repeated option overwrites the earlier value. It returns null at the first argument it can't
 * use, and the program then prints Usage.
 */
using System.Globalization;

namespace FleetClient.Gallery;

/// <summary>Command-line options of the gallery.</summary>
internal sealed record GalleryOptions
{
    public const string Usage = """
        usage: Gallery [--page TITLE] [--list] [--headless] [--seconds N] [--screenshot FILE]
          --page TITLE       opens the page whose title begins with this text
          --list             prints the titles of all pages
          --headless         runs without a window
          --seconds N        exits after N seconds
          --screenshot FILE  saves a screenshot as a PNG file before exiting
        """;

    public string? Page { get; private init; }

    public bool List { get; private init; }

    public bool Headless { get; private init; }

    public double? Seconds { get; private init; }

    public string? Screenshot { get; private init; }

    /// <summary>Null if the arguments are invalid.</summary>
    public static GalleryOptions? Parse(string[] arguments)
    {
        var options = new GalleryOptions();
        var remaining = new Queue<string>(arguments);
        while (remaining.TryDequeue(out var argument))
        {
            if (argument is "--list" or "--headless")
            {
                options = argument == "--list" ? options with { List = true } : options with { Headless = true };
            }
            else if (!remaining.TryDequeue(out var value))
            {
                return null;
            }
            else if (argument == "--page")
            {
                options = options with { Page = value };
            }
            else if (argument == "--screenshot")
            {
                options = options with { Screenshot = value };
            }
            else if (argument == "--seconds"
                && double.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var seconds))
            {
                options = options with { Seconds = seconds };
            }
            else
            {
                return null;
            }
        }

        // The screenshot is taken after the timed run, so it gets 2 seconds if no time was given.
        // Checking this last makes the order of the options irrelevant.
        return options.Screenshot is not null && options.Seconds is null ? options with { Seconds = 2 } : options;
    }
}
