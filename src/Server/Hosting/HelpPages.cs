using System.Net;
using Microsoft.AspNetCore.Http;
using Zuno.Tables;

namespace Zuno.Server;

/// <summary>Pages for the browser, in the player's language: the terms, answers to what players ask, and a place for stars.</summary>
sealed class HelpPages(Realm realm)
{
    const string Look = """
        body { margin: 0; min-height: 100vh; background: linear-gradient(#37B2EE, #9BE8F3 60%, #FFF3CC) fixed; color: #43275E;
               font: 18px/1.6 "Baloo 2", "M PLUS Rounded 1c", "Noto Sans", system-ui, sans-serif; }
        main { max-width: 620px; margin: auto; padding: 48px 16px; }
        h1 { color: #FFFFFF; text-align: center; letter-spacing: .06em; text-shadow: 0 3px 0 #43275E; }
        details, form { margin: 16px 0; padding: 4px 26px; background: #FFFBF2; border: 5px solid #8A62DC; border-radius: 30px; box-shadow: 0 8px 0 #3A2064; }
        summary { padding: 14px 0; font-size: 24px; font-weight: 800; cursor: pointer; }
        form { text-align: center; font-size: 22px; }
        .stars { display: flex; flex-direction: row-reverse; justify-content: center; }
        .stars input { position: absolute; opacity: 0; }
        .stars label { padding: 0 4px; font-size: 64px; line-height: 1.3; color: #E3D9F2; cursor: pointer; }
        .stars label:hover, .stars label:hover ~ label, .stars input:checked ~ label { color: #FFC21C; }
        .thanks { visibility: hidden; font-weight: 800; }
        form:has(:checked) .thanks { visibility: visible; }
        """;

    const string StarsPath = "stars/";
    const int Questions = 6;

    /// <summary>By their addresses; each paper has a title and a text.</summary>
    static readonly Dictionary<string, (string Title, string Text)[]> papers = new()
    {
        ["terms/"] = [("TERMS_USE", "TERMS_USE_TEXT"), ("TERMS_PRIVACY", "TERMS_PRIVACY_TEXT")],
        ["faq/"] = [.. Enumerable.Range(1, Questions).Select(static number => ($"FAQ_{number}", $"FAQ_{number}_TEXT"))],
    };

    public static bool Has(string path) => path == StarsPath || papers.ContainsKey(path);

    /// <summary>Answers "?lang=EN&amp;open=01": the language, and the paper that is unfolded.</summary>
    public Task Send(HttpContext http, string path)
    {
        var language = http.Request.Query["lang"].ToString();
        var content = path == StarsPath ? Stars(language) : Papers(papers[path], language, http.Request.Query["open"].ToString());
        http.Response.ContentType = "text/html; charset=utf-8";
        return http.Response.WriteAsync($"""
            <!DOCTYPE html>
            <html><head><meta name="viewport" content="width=device-width"><title>MORRELUX ZUNO</title><style>{Look}</style></head>
            <body><main><h1>MORRELUX ZUNO</h1>
            {content}
            </main></body></html>
            """);
    }

    string Papers((string Title, string Text)[] papers, string language, string open) => string.Join('\n', papers.Select((paper, index) => $"""
        <details{(open == $"{index + 1:00}" ? " open" : "")}><summary>{Text(paper.Title, language)}</summary>
        <p>{Text(paper.Text, language).Replace("\n", "</p>\n<p>")}</p></details>
        """));

    /// <summary>The stars stay on this machine, as everything does.</summary>
    string Stars(string language)
    {
        var stars = Enumerable.Range(1, 5).Reverse().Select(static star => $"""<input type="radio" name="star" id="s{star}"><label for="s{star}">★</label>""");
        return $"""
            <form><p>{Text("REVIEW_TEXT", language).Replace("\n", "<br>")}</p>
            <div class="stars">{string.Concat(stars)}</div>
            <p class="thanks">{Text("REVIEW_THANKS", language)}</p></form>
            """;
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
