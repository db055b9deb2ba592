using PB;

namespace FleetClient;

/// <summary>Panel functions for folders that can't reference the panels; see <see cref="Ports"/>.</summary>
public interface IPanelService
{
    /// <summary>Shows a short text that disappears by itself.</summary>
    void ShowToast(string text);

    void OpenLoginQueue(LoginQueueInfo queueInfo);

    void CloseLoginQueue();

    /// <summary>Plays the intro film for new players. The scripts start when it ends.</summary>
    void PlayOpeningFilm();

    void CloseNoticeBoard();
}
