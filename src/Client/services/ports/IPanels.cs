using PB;

namespace FleetClient;

/// <summary>The panels, for those below them.</summary>
public interface IPanels
{
    /// <summary>Shows a short text that floats away by itself.</summary>
    void ShowToast(string text);

    void OpenLoginQueue(LoginQueueInfo place);

    void CloseLoginQueue();

    /// <summary>Plays the film for new players, which starts the scripts at its end.</summary>
    void PlayOpeningFilm();

    void CloseNoticeBoard();
}
