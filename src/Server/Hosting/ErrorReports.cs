using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Http;
using Zuno.Protocol;

namespace Zuno.Server;

/// <summary>Keeps the latest reports of errors in client and server, one per line.</summary>
sealed class ErrorReports(string folder)
{
    const int MaxBytes = 4 << 20;

    readonly string file = Path.Combine(folder, "error-reports.jsonl");
    readonly Lock gate = new();

    public async Task Receive(HttpContext http)
    {
        try
        {
            if (await Body.Read(http.Request) is { } body)
                Keep(PacketJson.Read<ToS_ErrorLog>(body));
        }
        catch (JsonException)
        {
            http.Response.StatusCode = StatusCodes.Status400BadRequest;
        }
    }

    public void Keep(Exception mistake) =>
        Keep(new ToS_ErrorLog { subject = "server", time = DateTime.UtcNow.ToString("O"), customMsg = mistake.ToString() });

    void Keep(ToS_ErrorLog report)
    {
        lock (gate)
            try
            {
                if (File.Exists(file) && new FileInfo(file).Length > MaxBytes)
                    File.Move(file, file + ".old", overwrite: true);
                File.AppendAllText(file, Encoding.UTF8.GetString(PacketJson.Write(report)) + "\n");
            }
            catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
            {
                // A full disk must not keep the player from an answer.
            }
    }
}
