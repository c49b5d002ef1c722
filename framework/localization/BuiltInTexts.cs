/*
 * Keeps a fixed table of short messages in nine languages inside the program, so that they can be
 * shown with nothing loaded. A lookup goes in two steps: the BuiltInText value picks a row, and
 * the place of the locale in LOCALES, moved by one, picks the text in that row. The two arrays are
 * tied together by position alone, and the compiler checks neither their order nor their length.
 * Nothing has to be called beforehand, because the static fields are filled before the first
 * lookup, and no code here changes them later.
 */
namespace engine.core.localization;

/// <summary>The texts that are needed before any text is loaded, or when none can be.</summary>
internal static class BuiltInTexts
{
    /// <summary>
    /// The order is part of the data: the locale at index n owns the text at n + 1 in every row, as
    /// index 0 belongs to English, which is therefore not listed. "ru_RU" stands at 3, so its texts
    /// are the fifth in each row. To add a language, put its code at the end here and a text at the
    /// end of each row; inserting or sorting codes without moving the texts would show players the
    /// wrong language. A row left too short fails only when someone asks for it in a language
    /// beyond its end.
    /// </summary>
    private static readonly string[] LOCALES = ["lv_LV", "it_IT", "es_ES", "ru_RU", "fr_FR", "de_DE", "ja_JP", "ar_DZ"];

    /// <summary>English first, then the languages in the order of <see cref="LOCALES"/>.</summary>
    private static readonly Dictionary<BuiltInText, string[]> TEXTS = new()
    {
        [BuiltInText.Loading] =
        [
            "Resource loading...", "Resursu ielāde...", "Caricamento delle risorse...", "Cargando recursos...", "Загрузка ресурсов...",
            "Chargement des ressources...", "Lade Spieldaten...", "リソースを読み込んでいます...", "در حال بارگذاری منابع...",
        ],
        [BuiltInText.NoSpace] =
        [
            "There is not enough free space to download additional resources. Please free {0}.",
            "Nepietiek brīvas vietas papildu resursu lejupielādei. Lūdzu, atbrīvo {0}.",
            "Non c'è abbastanza spazio libero per scaricare le risorse aggiuntive. Libera un po' di spazio e riprova.",
            "No hay suficiente espacio libre para descargar los recursos adicionales. Libera espacio e inténtalo de nuevo.",
            "Недостаточно свободного места для загрузки дополнительных ресурсов. Пожалуйста, освободи {0}.",
            "Il n'y a pas assez d'espace libre pour télécharger les ressources supplémentaires. Libère de l'espace et réessaie.",
            "Es ist nicht genug Speicherplatz frei, um weitere Spieldaten zu laden. Bitte gib Platz frei: {0}.",
            "追加リソースをダウンロードするための空き容量が足りません。空き容量を増やしてからもう一度お試しください。",
            "فضای خالی کافی برای دانلود منابع بیشتر وجود ندارد. لطفاً این مقدار فضا خالی کنید: {0}.",
        ],
        [BuiltInText.PreloadingAssets] =
        [
            "Growing a grass...", "Audzējam zālīti...", "Facciamo crescere l'erba...", "Haciendo crecer la hierba...", "Выращиваем травку...",
            "L'herbe pousse...", "Das Gras wächst...", "草を育てています...", "در حال رویاندن چمن...",
        ],
        [BuiltInText.CheckingUpdates] =
        [
            "Updates check...", "Pārbaudām atjauninājumus...", "Controllo degli aggiornamenti...", "Buscando actualizaciones...",
            "Проверка обновлений...", "Recherche de mises à jour...", "Suche nach Updates...", "アップデートを確認しています...",
            "در حال بررسی به‌روزرسانی‌ها...",
        ],
        [BuiltInText.PreloadingWindows] =
        [
            "Collecting rumours in the suburbs...", "Vācam baumas apkaimē...", "Raccogliamo voci nei dintorni...",
            "Recogiendo rumores por los alrededores...", "Собираем слухи в окрестностях...", "Nous recueillons les rumeurs des environs...",
            "Wir hören uns in der Nachbarschaft um...", "近所のうわさを集めています...", "در حال جمع کردن شایعه‌های اطراف...",
        ],
        [BuiltInText.Go] =
        [
            "Let's go!", "Uz priekšu!", "Si parte!", "¡Vamos!", "Поехали!", "C’est parti !", "Auf geht's!", "行こう！", "بزن بریم!",
        ],
        [BuiltInText.ConnectionLost] =
        [
            "The connection to the server has been lost. Please restart the game.", "Savienojums ar serveri ir zudis. Lūdzu, restartē spēli.",
            "La connessione al server è stata interrotta. Riavvia il gioco.", "Se ha perdido la conexión con el servidor. Reinicia el juego.",
            "Соединение с сервером потеряно. Пожалуйста, перезапусти игру.",
            "La connexion au serveur a été interrompue. Relance le jeu, s'il te plaît.",
            "Die Verbindung zum Server ist abgebrochen. Bitte starte das Spiel neu.", "サーバーとの接続が切れました。ゲームを再起動してください。",
            "ارتباط با سرور قطع شد. لطفاً بازی را دوباره اجرا کنید.",
        ],
        [BuiltInText.KnownElsewhere] =
        [
            "This server knows you from another address, or from an earlier version. Start the game with --was and the address of that time.",
            "Šis serveris tevi pazīst no citas adreses vai agrākas versijas. Palaid spēli ar --was un toreizējo adresi.",
            "Questo server ti conosce da un altro indirizzo o da una versione precedente. Avvia il gioco con --was e l'indirizzo di allora.",
            "Este servidor te conoce por otra dirección o por una versión anterior. Inicia el juego con --was y la dirección de entonces.",
            "Этот сервер знает тебя по другому адресу или по прежней версии. Запусти игру с --was и тогдашним адресом.",
            "Ce serveur te connaît par une autre adresse ou une version antérieure. Lance le jeu avec --was et l'adresse d'alors.",
            "Dieser Server kennt dich von einer anderen Adresse oder einer früheren Version. Starte das Spiel mit --was und der damaligen Adresse.",
            "このサーバーは以前のアドレス、または以前のバージョンであなたを知っています。--was と当時のアドレスを付けてゲームを起動してください。",
            "این سرور شما را از نشانی دیگر یا نسخه‌ای قدیمی‌تر می‌شناسد. بازی را با --was و نشانی آن زمان اجرا کنید.",
        ],
        [BuiltInText.NetworkSilent] =
        [
            "Your network doesn't let you in just now, and your farm waits there. As a guest you play on another farm until the next start.",
            "Tavs tīkls pašlaik tevi neielaiž, un tava saimniecība gaida tur. Kā viesis tu līdz nākamajai palaišanai spēlē citā saimniecībā.",
            "La tua rete ora non ti fa entrare, e la tua fattoria aspetta lì. Come ospite giochi in un'altra fattoria fino al prossimo avvio.",
            "Tu red no te deja entrar ahora mismo, y tu granja espera allí. Como invitado juegas en otra granja hasta el próximo inicio.",
            "Твоя сеть сейчас тебя не пускает, а ферма ждёт там. Гостем ты до следующего запуска играешь на другой ферме.",
            "Ton réseau ne te laisse pas entrer pour le moment, et ta ferme t'y attend. En invité, tu joues sur une autre ferme jusqu'au prochain démarrage.",
            "Dein Netzwerk lässt dich gerade nicht hinein, und dein Hof wartet dort. Als Gast spielst du bis zum nächsten Start auf einem anderen Hof.",
            "今、ネットワークに入れません。あなたの農場は、そこで待っています。ゲストなら、次に始めるまで別の農場で遊べます。",
            "شبکه‌ات الان راهت نمی‌دهد و مزرعه‌ات همان‌جا منتظر است. به‌عنوان مهمان تا شروع بعدی در مزرعهٔ دیگری بازی می‌کنی.",
        ],
        [BuiltInText.TryAgain] = ["Try again", "Vēlreiz", "Riprova", "Reintentar", "Ещё раз", "Réessayer", "Noch einmal", "もう一度", "دوباره"],
        [BuiltInText.PlayAsGuest] = ["As a guest", "Kā viesis", "Come ospite", "Como invitado", "Гостем", "En invité", "Als Gast", "ゲストで", "مهمان"],
        [BuiltInText.Updating] =
        [
            "Dear Friends, game update is coming! Please, have a break and try to load the game a little bit later.",
            "Dārgie draugi, spēle tiek atjaunināta! Lūdzu, atpūtieties un mēģiniet ielādēt spēli nedaudz vēlāk.",
            "Cari amici, è in arrivo un aggiornamento! Fate una pausa e riprovate a caricare il gioco tra un po'.",
            "Queridos amigos, ¡llega una actualización! Tomaos un descanso e intentad cargar el juego un poco más tarde.",
            "Дорогие друзья, игра обновляется! Пожалуйста, передохните и попробуйте загрузить игру чуть позже.",
            "Chers amis, une mise à jour arrive ! Faites une pause et relancez le jeu un peu plus tard.",
            "Liebe Freunde, das Spiel wird gerade erneuert! Macht eine Pause und versucht es ein wenig später noch einmal.",
            "みなさん、ゲームのアップデートがやってきます！少し休憩して、しばらくしてからもう一度お試しください。",
            "دوستان عزیز، بازی در حال به‌روزرسانی است! لطفاً کمی استراحت کنید و کمی بعد دوباره امتحان کنید.",
        ],
        [BuiltInText.NewUpdates] =
        [
            "Hooray! Some useful updates are found! ;)\nClose and restart the game.", "Urā! Atrasti noderīgi atjauninājumi! ;)\nAizver un restartē spēli.",
            "Evviva! Ci sono aggiornamenti utili! ;)\nChiudi e riavvia il gioco.", "¡Hurra! ¡Hay actualizaciones útiles! ;)\nCierra y reinicia el juego.",
            "Ура! Найдены полезные обновления! ;)\nЗакрой и перезапусти игру.",
            "Hourra ! Des mises à jour utiles sont disponibles ! ;)\nFerme et relance le jeu.",
            "Hurra! Es gibt nützliche Neuerungen! ;)\nSchließe das Spiel und starte es neu.",
            "やったね！便利なアップデートが見つかりました！ ;)\nゲームを終了して再起動してください。", "هورا! به‌روزرسانی‌های خوبی پیدا شد! ;)\nبازی را ببندید و دوباره اجرا کنید.",
        ],
        [BuiltInText.Update] =
        [
            "Update", "Atjaunot", "Aggiorna", "Actualizar", "Обновить", "Mettre à jour", "Vernieuwen", "更新", "به روز رسانی",
        ],
        [BuiltInText.Message] =
        [
            "Message.", "Message.", "Messaggio", "Mensaje", "Сообщение.", "Message", "Nachricht.", "メッセージ.", "پیام.",
        ],
        [BuiltInText.CloseApp] =
        [
            "Are you sure to close the game?", "Vai tiešām gribi aizvērt spēli?", "Vuoi davvero chiudere il gioco?",
            "¿Seguro que quieres cerrar el juego?", "Точно закрыть игру?", "Tu veux vraiment quitter le jeu ?",
            "Möchtest du das Spiel wirklich beenden?", "ゲームを終了しますか？", "مطمئنی که می‌خواهی بازی را ببندی؟",
        ],
        [BuiltInText.Ok] = ["Yes", "Jā", "Sì", "Sí", "Да", "Oui", "Ja", "はい", "آره"],
        [BuiltInText.No] = ["No", "Nē", "No", "No", "Нет", "Non", "Nein", "いいえ", "نه"],
        [BuiltInText.Play] = ["Play", "Spēlēt", "Gioca", "Jugar", "Играть", "Jouer", "Spielen", "プレイ", "بازی کن"],
        [BuiltInText.SlowInternet] =
        [
            "Slow internet connection...", "Lēns interneta savienojums...", "Connessione a internet lenta...", "Conexión a internet lenta...",
            "Медленное интернет-соединение...", "Connexion internet lente...", "Langsame Internetverbindung...", "インターネット接続が遅くなっています...",
            "اینترنت کند است...",
        ],
        [BuiltInText.PurchaseFailed] =
        [
            "Unable to process payment. :( Please contact support service.", "Unable to process payment. :( Please contact support service.",
            "Impossibile elaborare il pagamento. :( Contatta l'assistenza.", "No se ha podido procesar el pago. :( Ponte en contacto con el servicio de asistencia.",
            "Не удалось провести платёж. :( Пожалуйста, обратись в службу поддержки.", "Impossible de traiter le paiement. :( Contacte l'assistance, s'il te plaît.",
            "Die Zahlung hat nicht geklappt. :( Bitte wende dich an den Kundendienst.", "お支払いを処理できませんでした。:( サポートまでお問い合わせください。",
            "پرداخت انجام نشد. :( لطفاً با پشتیبانی تماس بگیرید.",
        ],
        [BuiltInText.Copied] =
        [
            "Copied to clipboard", "Sagatavots kopēšanai", "Copiato negli appunti.", "Copiado a portapapeles", "Скопировано в буфер обмена",
            "Copié dans le presse-papier.", "In die Zwischenablage kopiert", "メッセージはクリップボードにコピーされました", "در کلیپ بورد کپی شد",
        ],
        [BuiltInText.YourId] =
        [
            "Your ID:", "Tavs ID:", "Tuo ID:", "Tu ID:", "Ваш ID:", "Votre identifiant :", "Ihre ID:", "ユーザ ID：", "شناسه شما:",
        ],
        [BuiltInText.ClickToCopy] =
        [
            "Click to copy", "Noklikšķiniet, lai kopētu", "Clicca per copiare", "Pulsa para copiar", "Нажмите, чтобы скопировать", "Cliquez pour copier",
            "Klicken Sie zum Kopieren", "クリックしてコピー", "برای کپی تپ کن",
        ],
        [BuiltInText.Farmer] = ["Farmer_", "Lauksaimnieks_", "Fattore_", "Granjero_", "Фермер_", "Fermier_", "Farmer_", "農民_", "مزرعه دار"],
    };

    /// <summary>
    /// IndexOf answers -1 for a locale that isn't listed, and the + 1 turns that into 0, the
    /// English text, so no separate fallback is needed. "de_DE" is at 5 and gives index 6, for
    /// Loading "Lade Spieldaten..."; "en_US" gives -1 + 1 = 0, "Resource loading...". The code must
    /// match exactly: "de" or "de_de" also ends in English, and so does null. A BuiltInText without
    /// a row throws KeyNotFoundException instead of falling back. The text comes back as it is
    /// stored, so the caller has to fill in a {0} itself.
    /// </summary>
    public static string get(BuiltInText text, string locale) => TEXTS[text][Array.IndexOf(LOCALES, locale) + 1];
}
