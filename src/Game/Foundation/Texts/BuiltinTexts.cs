namespace Zuno.Game;

/// <summary>The few texts that are needed before the string table is there.</summary>
static class BuiltinTexts
{
    public static readonly Five Maintenance = new(
        "\n점검 중입니다!\n", "\nUnder maintenance.\n", "\n  メンテナンス中です！\n", "\n   維護中！\n", "\nBajo mantenimiento.\n");

    public static readonly Five MaintenanceClose = new(
        "      닫기      ", "CLOSE", "    閉じる    ", "      關閉      ", "CERRAR");

    public static readonly Five MaintenanceNotice = new(
        "   공지사항   ", "NOTICE", "   お知らせ   ", "   查看公告   ", "NOTICIA");

    public static readonly Five NeedAppUpdate = new(
        "최신 버전으로 업데이트가 필요해요.", "ZUNO must be updated\nto the latest version",
        "最新バージョンにアップデートしてください。", "必須更新至最新版本。", "ZUNO se debe actualizar\na su última versión");

    public static readonly Five Unstable = new(
        "네트워크 상태가 좋지 않아요.\n다시 시도하시겠어요? ({0})", "Unstable Internet connection.\nRetry? ({0})",
        "ネットワークが不安定です。\n再試行しますか？ ({0})", "網路環境不穩定。\n請再試一次。 ({0})",
        "Conexión a Internet inestable.\n¿Reintentar? ({0})");

    public static readonly Five ContentFailed = new(
        "네트워크 상태가\n좋지 않아요.\n다시 시도하시겠어요?", "Unstable Internet\nconnection.\nRetry?",
        "ネットワークが\n不安定です。\nもう一度ためしますか？", "網路環境不穩定。\n要再試一次嗎？",
        "Conexión a Internet\ninestable.\n¿Reintentar?");

    public static readonly Five Unknown = new(
        "알 수 없는 오류가 발생했어요.({0})\n게임 종료 후 다시 접속해주세요!", "Unknown error occurred.({0})\nPlease close the game,\nand then try again.",
        "不明なエラーが発生しました。({0})\nゲームを終了してから再アクセスしてください！", "發生未知的錯誤。({0})\n請在遊戲結束後重新連線！",
        "Se produjo un error desconocido.({0})\nCierra el juego\ny vuelve a intentarlo.");

    public static readonly Five TimedOut = new(
        "서버 접속 시간이 오래되어\n처음으로 돌아갈게요.", "Server connection timed out.\nReturning to the initial screen...",
        "サーバとの接続が切れました。\nタイトル画面に戻ります。", "伺服器連線逾時，返回起始畫面",
        "Se agotó el tiempo de espera de la conexión con el servidor.\nZUNO se reiniciará.");

    public static readonly Five DownloadFailed = new(
        "다운로드에 실패했어요! \n다시 시도합니다.", "Download failed. \nRetrying...", "ダウンロードに失敗しました！\n やり直します。",
        "下載失敗！\n請重試。", "Descarga fallida.\nReintentando...");

    public static readonly Five NetworkFailed = new(
        " 다운로드에 실패했어요!\n다시 시도합니다.", "Download failed.\nRetrying...", "ダウンロードに失敗しました！\nやり直します。",
        DownloadFailed.TW, DownloadFailed.ES);

    public static readonly Five HashFailed = new(
        "서버의 파일 정보가 이상합니다.\n관리자에게 문의하세요.", HashFailedElsewhere, HashFailedElsewhere, HashFailedElsewhere, HashFailedElsewhere);

    public static readonly Five Incomplete = new(
        "죄송합니다.\n데이터 다운로드가 실패했습니다.\n다시 설치해주세요.", "Oops! Failed to download.\nPlease re-install ZUNO.",
        "申し訳ありません。\nデータダウンロードに失敗しました。\n再インストールしてください。", "哎呀！無法下載。\n請重新安裝ZUNO。",
        "¡Ups! Error al descargar.\nPor favor, vuelve a instalar ZUNO.");

    /// <summary>With the folder.</summary>
    public static readonly Five CantSave = new(
        "여기에 저장할 수가 없어요.\n{0}\n디스크에 빈 공간을 만들거나, 이 폴더에 쓸 권한을 준 다음 다시 시작해 주세요.",
        "ZUNO can't save in\n{0}\nMake room on the disk, or allow ZUNO to write there. Then start again.",
        "ここにセーブできません。\n{0}\nディスクの空き容量をふやすか、書きこみを許可してから、もう一度はじめてください。",
        "沒辦法存檔到這裡：\n{0}\n請清出磁碟空間，或允許ZUNO寫入這個資料夾，再重新開始。",
        "ZUNO no puede guardar en\n{0}\nHaz sitio en el disco o dale permiso para escribir ahí, y empieza de nuevo.");

    public static readonly Five AlreadyRuns = new(
        "ZUNO가 이미 켜져 있어요.", "ZUNO is already running.", "ZUNOはもう起動しています。", "ZUNO已經開著囉。", "ZUNO ya está abierto.");

    public static readonly Five StillPacked = new(
        "먼저 ZIP 파일의 압축을 모두 풀고 나서 ZUNO를 시작해 주세요.", "Please unpack the whole ZIP file first, then start ZUNO.",
        "先にZIPファイルをすべて展開してから、ZUNOをはじめてください。", "請先把整個ZIP檔解壓縮，再啟動ZUNO。",
        "Primero descomprime todo el archivo ZIP y después abre ZUNO.");

    public static readonly Five NothingDraws = new(
        "이 화면에는 ZUNO를 그릴 수 없어요.\n그래픽 드라이버를 업데이트해 주세요.", "ZUNO can't draw on this screen.\nPlease update the graphics driver.",
        "この画面にはZUNOを表示できません。\nグラフィックドライバーを更新してください。", "這個螢幕無法顯示ZUNO。\n請更新顯示卡驅動程式。",
        "ZUNO no puede dibujar en esta pantalla.\nActualiza el controlador de gráficos.");

    public static readonly Five Language = new("언어", "LANGUAGE", "言語", "語言", "IDIOMA");

    public static readonly Five Confirm = new("확인", "OK", "OK", "確定", "Vale");

    public static readonly Five LowQuality = new(
        "보통 화질로 플레이 중이에요", "Sharp pictures are off", "ふつうの画質であそんでいます", "目前是一般畫質", "Imagen nítida desactivada");

    const string HashFailedElsewhere = "File hash info is invalid.\nAsk the administrator.";

    /// <summary>A text in the five languages.</summary>
    public sealed record Five(string KR, string EN, string JP, string TW, string ES)
    {
        public string Now => In(Localizer.instance.getCurrentLocale());

        /// <summary>One below the other, for when nobody knows the player's language.</summary>
        public string All => string.Join("\n\n", KR, EN, JP, TW, ES);

        public string In(Localizer.Locale locale) => locale switch
        {
            Localizer.Locale.KR => KR,
            Localizer.Locale.JP => JP,
            Localizer.Locale.TW => TW,
            Localizer.Locale.ES => ES,
            _ => EN,
        };
    }
}
