/*
 * Holds the loader window's phrases as one fixed array for each language and hands out a whole
 * array by locale code. The arrays are private, so a caller gets at them through the lookup at the
 * end, and picking one phrase out of the array is left to that caller. The same position carries
 * the same joke in the languages, give or take a free translation: index 9 is the webcam in each
 * array. The arrays are built once, when the type is initialized, and no later step changes them
 * here.
 */
namespace engine.core.localization;

/// <summary>What the loader window says to pass the time: 25 phrases in each language.</summary>
internal static class LoadingPhrases
{
    /// <summary>
    /// Serves "en_US" and also each locale that the lookup doesn't know, so these phrases can
    /// appear to players of a language that has no array yet. Its order is the one to follow when a
    /// phrase is added: put it at the same index in the other arrays too. With arrays of unequal
    /// length, an index that fits one language could throw IndexOutOfRangeException in another.
    /// </summary>
    private static readonly string[] randomEnUSKey =
    [
        "Measuring the depth of the sea...", "Tousling the scarecrow's hair...", "Coming up with the next caption...", "Painting patches on cows...",
        "Covering a pig in the mud...", "Moving the loading bar to the right...", "Burying treasure...",
        "Moving treasure to a different hiding place...", "Pulling splinters out of the Carpenter's hands...", "Spying through your webcam...",
        "Dispersing clouds...", "Combing the grass...", "Positioning birds on trees...", "Wiping the Milkman's milk mustache...",
        "Making daisy chains...", "Catching beetles...", "Comforting the weeping willow...", "Polishing the mountains...",
        "Looking for a needle in a haystack...", "Purifying the air...", "Making errors look like features...",
        "Looking for the end of the rainbow...", "Throwing stones...", "Being nuts...", "Being a couch potato...",
    ];

    /// <summary>
    /// The reader is addressed formally here ("вашу"), and ё is written out, as in "поросёнка" and
    /// "Плетём"; a new phrase should do the same to match its neighbours.
    /// </summary>
    private static readonly string[] randomRuRUKey =
    [
        "Измеряем глубину моря...", "Взъерошиваем волосы пугалу...", "Придумываем следующую надпись...", "Рисуем пятна на коровах...",
        "Обмазываем поросёнка грязью...", "Двигаем полоску загрузки вправо...", "Закапываем клад...", "Перепрятываем клад...",
        "Вытаскиваем занозы из рук Плотника...", "Подглядываем через вашу веб-камеру...", "Разгоняем облака...", "Причёсываем траву...",
        "Рассаживаем птиц по деревьям...", "Вытираем молочные усы Молочнику...", "Плетём венки из ромашек...", "Ловим жуков...",
        "Утешаем плакучую иву...", "Полируем горы...", "Ищем иголку в стоге сена...", "Очищаем воздух...", "Выдаём ошибки за задумки...",
        "Ищем конец радуги...", "Разбрасываем камни...", "Щёлкаем орешки...", "Лежим на диване...",
    ];

    /// <summary>
    /// Speaks to the player informally ("tavu"), unlike the Russian array. The letters with
    /// macrons, cedillas and carons belong to the spelling, so the source must stay in a Unicode
    /// encoding.
    /// </summary>
    private static readonly string[] randomLvLVKey =
    [
        "Mērām jūras dziļumu...", "Sapurinām matus putnubiedēklim...", "Izdomājam nākamo uzrakstu...", "Krāsojam govīm plankumus...",
        "Vārtām sivēnu dubļos...", "Stumjam ielādes joslu pa labi...", "Aprokam dārgumus...", "Pārslēpjam dārgumus citur...",
        "Velkam skabargas no Galdnieka rokām...", "Lūkojamies caur tavu tīmekļa kameru...", "Izklīdinām mākoņus...", "Ķemmējam zāli...",
        "Sasēdinām putnus kokos...", "Slaukām Pienavīra piena ūsas...", "Pinam margrietiņu vainagus...", "Ķeram vaboles...",
        "Mierinām sēru vītolu...", "Pulējam kalnus...", "Meklējam adatu siena kaudzē...", "Attīrām gaisu...", "Uzdodam kļūdas par jaunumiem...",
        "Meklējam varavīksnes galu...", "Mētājam akmeņus...", "Graužam riekstus...", "Gulšņājam uz dīvāna...",
    ];

    /// <summary>
    /// Each phrase is a full sentence with "Wir", where English has a bare participle, so the texts
    /// run longer than the English ones at the same index. Check the longest against the window
    /// when changing them.
    /// </summary>
    private static readonly string[] randomDeDEKey =
    [
        "Wir messen die Tiefe des Meeres...", "Wir zerzausen der Vogelscheuche die Haare...", "Wir denken uns den nächsten Spruch aus...",
        "Wir malen den Kühen Flecken auf...", "Wir wälzen das Ferkel im Schlamm...", "Wir schieben den Ladebalken nach rechts...",
        "Wir vergraben einen Schatz...", "Wir verstecken den Schatz lieber woanders...", "Wir ziehen dem Zimmermann Splitter aus den Händen...",
        "Wir gucken durch deine Webcam...", "Wir pusten die Wolken weg...", "Wir kämmen das Gras...", "Wir setzen Vögel auf die Bäume...",
        "Wir wischen dem Milchmann den Milchbart ab...", "Wir flechten Kränze aus Gänseblümchen...", "Wir fangen Käfer...",
        "Wir trösten die Trauerweide...", "Wir polieren die Berge...", "Wir suchen die Nadel im Heuhaufen...", "Wir putzen die Luft...",
        "Wir lassen Fehler wie Absicht aussehen...", "Wir suchen das Ende des Regenbogens...", "Wir lassen Steine hüpfen...",
        "Wir knacken Nüsse...", "Wir liegen auf der faulen Haut...",
    ];

    /// <summary>
    /// Reached by the locale "ja_JP", although the field's name says JpJP: the lookup goes by its
    /// own strings and not by field names. The phrases end in three ASCII dots like those of the
    /// other languages, not in a Japanese ellipsis sign.
    /// </summary>
    private static readonly string[] randomJpJPKey =
    [
        "海の深さを測っています...", "かかしの髪をくしゃくしゃにしています...", "次のひとことを考えています...", "牛に模様を描いています...", "子ブタを泥んこにしています...",
        "読み込みバーを右に押しています...", "宝物を埋めています...", "宝物を別の場所に隠しています...", "大工さんの手からトゲを抜いています...",
        "あなたのカメラをこっそりのぞいています...", "雲を追い払っています...", "草をとかしています...", "鳥を木にとまらせています...", "牛乳屋さんの白いヒゲをふいています...",
        "ヒナギクの花輪を編んでいます...", "カブトムシをつかまえています...", "しだれ柳をなぐさめています...", "山をみがいています...", "干し草の中から針を探しています...",
        "空気をきれいにしています...", "バグを仕様に見せかけています...", "虹のふもとを探しています...", "水切り石を投げています...", "木の実を割っています...",
        "ソファでごろごろしています...",
    ];

    private static readonly string[] randomArDZKey =
    [
        "در حال اندازه گرفتن عمق دریا...", "در حال به هم ریختن موهای مترسک...", "در حال فکر کردن به نوشته‌ی بعدی...", "در حال نقاشی لکه روی گاوها...",
        "در حال غلتاندن خوک در گل...", "در حال هل دادن نوار بارگذاری به راست...", "در حال دفن کردن گنج...", "در حال بردن گنج به مخفیگاهی دیگر...",
        "در حال درآوردن خار از دست نجار...", "در حال نگاه کردن از وب‌کم شما...", "در حال پراکنده کردن ابرها...", "در حال شانه کردن چمن...",
        "در حال نشاندن پرنده‌ها روی درخت‌ها...", "در حال پاک کردن سبیل شیری شیرفروش...", "در حال بافتن حلقه‌ی گل...", "در حال گرفتن سوسک‌ها...",
        "در حال دلداری دادن به بید مجنون...", "در حال برق انداختن کوه‌ها...", "در حال گشتن دنبال سوزن در انبار کاه...", "در حال تمیز کردن هوا...",
        "در حال جا زدن خطاها به جای امکانات...", "در حال گشتن دنبال ته رنگین‌کمان...", "در حال پرتاب سنگ...", "در حال شکستن گردو...",
        "در حال لم دادن روی مبل...",
    ];

    /// <summary>
    /// Here the participle form matches the English array, and the player is addressed informally
    /// ("tu cámara").
    /// </summary>
    private static readonly string[] randomEsESKey =
    [
        "Midiendo la profundidad del mar...", "Despeinando al espantapájaros...", "Pensando en la próxima frase...", "Pintando manchas a las vacas...",
        "Rebozando al cerdito en el barro...", "Empujando la barra de carga hacia la derecha...", "Enterrando un tesoro...",
        "Escondiendo el tesoro en otro sitio...", "Sacando astillas de las manos del Carpintero...", "Espiando por tu cámara web...",
        "Dispersando las nubes...", "Peinando la hierba...", "Colocando pájaros en los árboles...", "Limpiando el bigote de leche del Lechero...",
        "Trenzando coronas de margaritas...", "Cazando escarabajos...", "Consolando al sauce llorón...", "Puliendo las montañas...",
        "Buscando una aguja en un pajar...", "Purificando el aire...", "Disfrazando los errores de novedades...", "Buscando el final del arcoíris...",
        "Lanzando piedras al río...", "Cascando nueces...", "Haciendo el vago en el sofá...",
    ];

    /// <summary>
    /// Index 11 has dots in its middle as well as at its end, so a phrase can't be cut at the first
    /// "..." to drop the ending. None of the phrases holds a colon, exclamation mark, question mark
    /// or percent sign, the signs before which LanguageHelper.punctuate puts a no-break space in
    /// French.
    /// </summary>
    private static readonly string[] randomFrFRKey =
    [
        "Nous mesurons la profondeur de la mer...", "Nous décoiffons l'épouvantail...", "Nous cherchons la phrase suivante...",
        "Nous peignons des taches sur les vaches...", "Nous roulons le cochon dans la boue...", "Nous poussons la barre de chargement vers la droite...",
        "Nous enterrons un trésor...", "Nous changeons le trésor de cachette...", "Nous retirons les échardes du Charpentier...",
        "Nous vous observons par votre webcam...", "Nous dispersons les nuages...", "Nous peignons l'herbe... avec un peigne...",
        "Nous installons les oiseaux sur les arbres...", "Nous essuyons la moustache de lait du Laitier...", "Nous tressons des couronnes de marguerites...",
        "Nous attrapons des scarabées...", "Nous consolons le saule pleureur...", "Nous polissons les montagnes...",
        "Nous cherchons une aiguille dans une botte de foin...", "Nous purifions l'air...", "Nous déguisons les erreurs en nouveautés...",
        "Nous cherchons le bout de l'arc-en-ciel...", "Nous faisons des ricochets...", "Nous cassons des noix...", "Nous paressons sur le canapé...",
    ];

    /// <summary>
    /// Written in the "we" form without a pronoun; index 9 alone opens with "Ti", since there the
    /// player is the one being watched.
    /// </summary>
    private static readonly string[] randomItITKey =
    [
        "Misuriamo la profondità del mare...", "Spettiniamo lo spaventapasseri...", "Pensiamo alla prossima frase...", "Dipingiamo le macchie sulle mucche...",
        "Rotoliamo il maialino nel fango...", "Spingiamo la barra di caricamento verso destra...", "Seppelliamo un tesoro...",
        "Spostiamo il tesoro in un altro nascondiglio...", "Togliamo le schegge dalle mani del Falegname...", "Ti spiamo dalla webcam...",
        "Disperdiamo le nuvole...", "Pettiniamo l'erba...", "Sistemiamo gli uccelli sugli alberi...", "Puliamo i baffi di latte del Lattaio...",
        "Intrecciamo corone di margherite...", "Acchiappiamo scarabei...", "Consoliamo il salice piangente...", "Lucidiamo le montagne...",
        "Cerchiamo un ago nel pagliaio...", "Purifichiamo l'aria...", "Spacciamo gli errori per novità...", "Cerchiamo la fine dell'arcobaleno...",
        "Lanciamo sassi nello stagno...", "Schiacciamo le noci...", "Poltriamo sul divano...",
    ];

    /// <summary>
    /// Matches the code exactly, with case and underscore: "de_DE" gives the German array, while
    /// "de", "de-DE", "en_US" and null all fall to the last arm and give English, so the result is
    /// never null and nothing throws. The array returned is the stored one and not a copy. Callers
    /// must only read it, because readonly guards the field and not its elements: sorting or
    /// overwriting it would change the phrases for later callers too. A new language needs both an
    /// array and an arm here; without the arm it silently shows English.
    /// </summary>
    public static string[] of(string locale) => locale switch
    {
        "ru_RU" => randomRuRUKey,
        "lv_LV" => randomLvLVKey,
        "de_DE" => randomDeDEKey,
        "ja_JP" => randomJpJPKey,
        "ar_DZ" => randomArDZKey,
        "es_ES" => randomEsESKey,
        "fr_FR" => randomFrFRKey,
        "it_IT" => randomItITKey,
        _ => randomEnUSKey,
    };
}
