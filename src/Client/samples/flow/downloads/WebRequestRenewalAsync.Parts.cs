using FleetEngine;

namespace Orv;

/// <summary>Requests the parts of the file and writes them in order, so that the file never contains gaps.</summary>
public sealed partial class WebRequestRenewalAsync
{
    internal void Update()
    {
        if (tcs is not null && headRequest is not null)
        {
            UpdateHead(headRequest);
        }

        // UpdateHead may have completed the header request, whose continuation starts the download.
        if (tcs is not null && headRequest is null)
        {
            UpdatePackages();
        }
    }

    private void UpdateHead(WebRequest request)
    {
        if (isCancel || request.IsDone)
        {
            DownloadTasks.Complete(ref tcs, isCancel || request.Error.Length > 0 ? $"request error: {request.Error}" : null);
        }
    }

    private void UpdatePackages()
    {
        var error = activeParts.Find(static part => part.Request.Error.Length > 0)?.Request.Error;
        if (!isCancel && error is null)
        {
            error = WritePackages();
        }

        if (isCancel || error is not null)
        {
            DownloadTasks.Complete(ref tcs, $"request data error: {error}");
        }
        else if (writtenBytes == totalBytes)
        {
            DownloadTasks.Complete(ref tcs, null);
        }
        else
        {
            DownloadPackages();
        }
    }

    /// <summary>Starts requests until the maximum number is running.</summary>
    private void DownloadPackages()
    {
        while (activeParts.Count < maxRequests && lastRequestedByte < totalBytes - 1)
        {
            var start = lastRequestedByte + 1;
            lastRequestedByte = Math.Min(start + packageLength, totalBytes) - 1;
            activeParts.Add(new DownloadPart(Url, start, lastRequestedByte));
        }
    }

    /// <summary>Writes finished parts up to the first unfinished one. Returns an error message, or null.</summary>
    private string? WritePackages()
    {
        while (activeParts is [{ Request.IsDone: true } part, ..])
        {
            if (part.HasFileChanged(lastModified))
            {
                // The existing part of the file is outdated: delete its marker.
                EngineHost.Current.Preferences.DeleteKey(Url);
                EngineHost.Current.Preferences.Save();
                return "the file on the server has changed";
            }

            if (!part.HasRequestedBytes(totalBytes))
            {
                return "the server has sent a different range than requested";
            }

            try
            {
                fileStream!.Write(part.Request.Bytes);
            }
            catch (IOException exception)
            {
                return exception.Message;
            }

            writtenBytes += part.Request.Bytes.Length;
            activeParts.RemoveAt(0);
            part.Request.Dispose();
        }

        return null;
    }
}
