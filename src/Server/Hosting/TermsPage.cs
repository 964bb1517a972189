using System.Net;
using Microsoft.AspNetCore.Http;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>The terms of use and the privacy notice as a page for the browser, in the player's language.</summary>
sealed class TermsPage(Realm realm)
{
    const string Look = """
        body { margin: 0; min-height: 100vh; background: linear-gradient(#37B2EE, #9BE8F3 60%, #FFF3CC) fixed; color: #43275E;
               font: 18px/1.6 "Baloo 2", "M PLUS Rounded 1c", "Noto Sans", system-ui, sans-serif; }
        main { max-width: 620px; margin: auto; padding: 48px 16px; }
        h1 { color: #FFFFFF; text-align: center; letter-spacing: .06em; text-shadow: 0 3px 0 #43275E; }
        details { margin: 16px 0; padding: 4px 26px; background: #FFFBF2; border: 5px solid #8A62DC; border-radius: 30px; box-shadow: 0 8px 0 #3A2064; }
        summary { padding: 14px 0; font-size: 24px; font-weight: 800; cursor: pointer; }
        """;

    /// <summary>In the order of their numbers in the address.</summary>
    static readonly (string Title, string Text)[] papers = [("TERMS_USE", "TERMS_USE_TEXT"), ("TERMS_PRIVACY", "TERMS_PRIVACY_TEXT")];

    /// <summary>Answers "?lang=EN&amp;open=01": the language, and the paper that is unfolded.</summary>
    public Task Send(HttpContext http)
    {
        var language = http.Request.Query["lang"].ToString();
        var open = http.Request.Query["open"].ToString();
        var sections = papers.Select((paper, index) => $"""
            <details{(open == $"{index + 1:00}" ? " open" : "")}><summary>{Text(paper.Title, language)}</summary>
            <p>{Text(paper.Text, language).Replace("\n", "</p>\n<p>")}</p></details>
            """);
        http.Response.ContentType = "text/html; charset=utf-8";
        return http.Response.WriteAsync($"""
            <!DOCTYPE html>
            <html><head><meta name="viewport" content="width=device-width"><title>MORRELUX ZUNO</title><style>{Look}</style></head>
            <body><main><h1>MORRELUX ZUNO</h1>
            {string.Join('\n', sections)}
            </main></body></html>
            """);
    }

    string Text(string key, string language)
    {
        StringData row = realm.Tables.stringTable[key];
        return WebUtility.HtmlEncode(language switch
        {
            "KR" => row.KR,
            "JP" => row.JP,
            "TW" => row.TW,
            "ES" => row.ES,
            _ => row.EN,
        });
    }
}
