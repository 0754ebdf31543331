/*
 * Holds the makes and their models as a text table and finds the models of a given make. Each line
 * has a make, a colon, and its models separated by commas. `readTable` turns the text into
 * `MODELS_BY_MAKE` when the module loads, and `CAR_MAKES` takes its keys, so a new line in the
 * table is enough to add a make. `getModelsForMake` first finds the make's exact spelling in
 * `CAR_MAKES`, then uses it as the key. Names can't contain a comma, but may contain a colon, as
 * "One:1" and "e:Ny1" do. The catalogue tests fix the order and several counts, so edits here may
 * need changes there.
 */
import { readTable } from './readTable';

/** Models are in natural order: "9-5", "90", "900". */
export const MODELS_BY_MAKE = readTable(`
Abarth: 124 Spider, 500, 500e, 595, 600e, 695, Grande Punto, Punto Evo
AC: 428, 3000ME, Ace, Aceca, Cobra, Greyhound, Superblower
AION: UT, V
Aixam: City, Coupe, Crossline, Crossover, GTO, Roadline, Scouty
AK: 427
Alfa Romeo: 4C, 8C, 33, 75, 90, 145, 146, 147, 155, 156, 159, 164, 166, 1750, 2000, 2600, Alfasud, Alfetta, Brera, Giulia, Giulietta, GT, GTV, GTV6, Junior, MiTo, Montreal, Spider, Sprint, Stelvio, SZ, Tonale
Allard: J2, J2X, K1, K2, K3, L, M, P1, P2, Palm Beach
Alpina: B3, B4, B5, B6, B7, B8, B10, B12, C1, C2, D3, D4, D5, D10, Roadster, XB7, XD3, XD4
Alpine: A110, A290, A310, A390, A610
Alvis: 12/50, 12/70, Firefly, Silver Eagle, Speed 20, Speed 25, TA14, TA21, TB14, TC21, TD21, TE21, TF21
Ariel: Atom, Nomad
Armstrong Siddeley: Hurricane, Lancaster, Sapphire, Star Sapphire, Typhoon, Whitley
Asia: Rocsta
Aston Martin: Cygnet, DB Mark III, DB2, DB2/4, DB4, DB5, DB6, DB7, DB9, DB11, DB12, DBS, DBS Superleggera, DBX, Lagonda, One-77, Rapide, V8, V8 Vantage, V12 Speedster, V12 Vantage, V12 Zagato, Valhalla, Valiant, Valkyrie, Valour, Vanquish, Vantage, Victor, Virage, Vulcan
Audi: 80, 90, 100, 200, A1, A1 Citycarver, A2, A3, A3 Allstreet, A4, A4 Allroad, A5, A6, A6 Allroad, A6 e-tron, A7, A8, Allroad, Cabriolet, Coupe, e-tron, e-tron GT, e-tron S, e-tron Sportback, Q2, Q3, Q3 Sportback, Q4 e-tron, Q4 Sportback e-tron, Q5, Q5 Sportback, Q6 e-tron, Q6 Sportback e-tron, Q7, Q8, Q8 e-tron, Q8 Sportback e-tron, Quattro, R8, RS e-tron GT, RS Q3, RS Q8, RS2, RS3, RS4, RS5, RS6, RS7, S e-tron GT, S1, S2, S3, S4, S5, S6, S6 e-tron, S7, S8, SQ2, SQ5, SQ5 Sportback, SQ6 e-tron, SQ6 Sportback e-tron, SQ7, SQ8, SQ8 e-tron, SQ8 Sportback e-tron, TT, TT RS, TTS, V8
Austin: 3 Litre, 7, 10, 12, 1100, 1300, 1800, A30, A35, A40, A90 Atlantic, Allegro, Ambassador, Cambridge, Gipsy, Maestro, Maxi, Metro, Mini, Montego, Princess, Westminster
Austin-Healey: 100, 100-6, 3000, Sprite
BAC: Mono
Beauford: Tourer
Bentley: 3 Litre, 3.5 Litre, 4.5 Litre, 4.25 Litre, 8 Litre, Arnage, Azure, Bacalar, Batur, Bentayga, Brooklands, Continental, Continental Flying Spur, Continental GT, Continental GTC, Eight, Flying Spur, Mark VI, Mulsanne, R Type, S1, S2, S3, Speed Six, T Series, Turbo R, Turbo RT, Turbo S
BMW: 1 Series, 1M, 2 Series, 2 Series Active Tourer, 2 Series Gran Coupe, 2 Series Gran Tourer, 3 Series, 3 Series Gran Turismo, 3 Series Touring, 3.0 CS, 3.0 CSL, 4 Series, 4 Series Gran Coupe, 5 Series, 5 Series Gran Turismo, 5 Series Touring, 6 Series, 6 Series Gran Coupe, 6 Series Gran Turismo, 7 Series, 8 Series, 8 Series Gran Coupe, 503, 507, 700, 1600, 1602, 1800, 2000, 2002, 2800 CS, i3, i4, i5, i5 Touring, i7, i8, Isetta, iX, iX1, iX2, iX3, M1, M2, M3, M3 Touring, M4, M5, M5 Touring, M6, M6 Gran Coupe, M8, M8 Gran Coupe, X1, X2, X3, X3 M, X4, X4 M, X5, X5 M, X6, X6 M, X7, XM, Z1, Z3, Z3 M, Z4, Z4 M, Z8
Bond: 875, Bug, Equipe, Minicar
Bowler: Bulldog, EXR-S, Nemesis, Tomcat, Wildcat
Brabus: 600, 700, 800, 900
Bristol: 400, 401, 402, 403, 404, 405, 406, 407, 408, 409, 410, 411, 412, 603, Beaufighter, Beaufort, Blenheim, Brigand, Britannia, Bullet, Fighter
Bugatti: Bolide, Centodieci, Chiron, Divo, EB110, Mistral, Tourbillon, Type 35, Type 37, Type 44, Type 57, Veyron
BYD: Atto 2, Atto 3, Dolphin, Dolphin Surf, Seal, Seal 6, Seal U, Sealion 5, Sealion 7
Cadillac: Allante, ATS, BLS, Brougham, CTS, DeVille, Eldorado, Escalade, Fleetwood, Lyriq, Series 62, Seville, SRX, STS, XLR
Carbodies: FX4
Caterham: 21, Academy, CSR, Roadsport, Seven, Seven 160, Seven 170, Seven 270, Seven 310, Seven 340, Seven 360, Seven 420, Seven 485, Seven 620, Seven Sprint, Seven Supersprint, Super Seven, Superlight
CFMOTO: 300NK, 300SR, 450MT, 450NK, 450SR, 650GT, 650MT, 650NK, 700CL-X, 800MT, 800NK, CFORCE 450, CFORCE 520, CFORCE 625, CFORCE 1000, UFORCE 600, UFORCE 1000, ZFORCE 950
Changan: Deepal S05, Deepal S07
Chery: Tiggo 4, Tiggo 7, Tiggo 8, Tiggo 9
Chesil: Speedster
Chevrolet: 3100, Astro, Avalanche, Aveo, Bel Air, Blazer, C10, Camaro, Caprice, Captiva, Chevelle, Corvair, Corvette, Cruze, El Camino, Epica, HHR, Impala, Kalos, Lacetti, Malibu, Matiz, Monte Carlo, Nova, Orlando, Silverado, Spark, SSR, Suburban, Tacuma, Tahoe, Trailblazer, Trax, Volt
Chrysler: 180, 300, 300C, Alpine, Avenger, Crossfire, Delta, Grand Voyager, Horizon, Hunter, Imperial, LeBaron, Neon, New Yorker, Prowler, PT Cruiser, Sebring, Sunbeam, Viper, Voyager, Ypsilon
Citroën: 2CV, Ami, AX, Berlingo, BX, C-Crosser, C-Zero, C1, C2, C3, C3 Aircross, C3 Picasso, C3 Pluriel, C4, C4 Cactus, C4 Picasso, C4 SpaceTourer, C4 X, C5, C5 Aircross, C5 X, C6, C8, CX, Dispatch, DS, DS3, DS4, DS5, e-Berlingo, e-C3, e-C3 Aircross, e-C4, e-C4 X, e-C5 Aircross, Grand C4 Picasso, Grand C4 SpaceTourer, GS, Nemo, Relay, Saxo, SM, SpaceTourer, Traction Avant, Visa, Xantia, XM, Xsara, Xsara Picasso, ZX
Coleman Milne: Dorchester, Grosvenor, Minster
Corbin: Sparrow
Corvette: C1, C2, C3, C4, C5, C6, C7, C8, E-Ray, Stingray, Z06, ZR1
Cupra: Ateca, Born, Formentor, Leon, Raval, Tavascan, Terramar
Dacia: Bigster, Denem, Duster, Jogger, Logan MCV, Logan MCV Stepway, Sandero, Sandero Stepway, Spring
Daewoo: Espero, Kalos, Korando, Lacetti, Lanos, Leganza, Matiz, Musso, Nexia, Nubira, Tacuma
DAF: 33, 44, 46, 55, 66, CF, Daffodil, LF, XB, XD, XF, XG
Daihatsu: Applause, Charade, Charmant, Copen, Cuore, Domino, Extol, Fourtrak, Grand Move, Hijet, Materia, Mira, Move, Sirion, Sportrak, Terios, YRV
Daimler: Conquest, Consort, Double Six, DS420, Majestic, Majestic Major, Six, Sovereign, SP250, Super Eight, Super V8, V8, V8 250
Datsun: 100A, 120A, 120Y, 140J, 160B, 180B, 240Z, 260Z, 280ZX, Bluebird, Cherry, Fairlady, Laurel, Stanza, Sunny, Violet
Dax: 427, Kamala, Rush, Tojeiro
Deepal: S05, S07
DeLorean: DMC-12
Dodge: Avenger, Caliber, Challenger, Charger, Coronet, Dakota, Dart, Durango, Grand Caravan, Journey, Magnum, Nitro, Ram, Viper
DS: DS 3, DS 3 Crossback, DS 4, DS 4 Crossback, DS 5, DS 7, DS 7 Crossback, DS 9, DS N°4, DS N°8
Dutton: Legerra, Malaga, Mariner, Melos, Phaeton, Reef, Sierra, Surf
Elemental: RP1
Ferrari: 12Cilindri, 246, 250, 275, 288 GTO, 296 GTB, 296 GTS, 296 Speciale, 308, 328, 330, 348, 360, 365, 400, 412, 430 Scuderia, 456, 458, 488, 512, 550, 575M, 599, 612 Scaglietti, 812 Competizione, 812 GTS, 812 Superfast, 849 Testarossa, Amalfi, California, Daytona SP3, Dino, Enzo, F8 Spider, F8 Tributo, F12berlinetta, F12tdf, F40, F50, F80, F355, F430, FF, GTC4Lusso, LaFerrari, Mondial, Monza SP1, Monza SP2, Portofino, Portofino M, Purosangue, Roma, SF90 Spider, SF90 Stradale, SF90 XX, Testarossa
Fiat: 124, 124 Spider, 126, 127, 128, 130, 131, 132, 500, 500C, 500e, 500L, 500X, 600, 600e, 850, Barchetta, Brava, Bravo, Cinquecento, Coupe, Croma, Dino, Doblo, Ducato, Fiorino, Fullback, Grande Panda, Grande Punto, Idea, Marea, Multipla, Panda, Punto, Punto Evo, Qubo, Regata, Scudo, Sedici, Seicento, Stilo, Strada, Talento, Tempra, Tipo, Topolino, Ulysse, Uno, X1/9
Fisker: Karma, Ocean
Ford: Anglia, B-Max, Bronco, C-Max, Capri, Consul, Corsair, Cortina, Cougar, E-Transit, E-Transit Custom, EcoSport, Edge, Escort, Explorer, F-150, Fairlane, Falcon, Fiesta, Focus, Focus C-Max, Fusion, Galaxie, Galaxy, Granada, Grand C-Max, Grand Tourneo Connect, GT, GT40, Ka, Ka+, Kuga, Maverick, Model A, Model T, Mondeo, Mustang, Mustang Mach-E, Orion, P100, Pilot, Popular, Prefect, Probe, Puma, Puma Gen-E, Ranchero, Ranger, Ranger Raptor, S-Max, Scorpio, Sierra, Sportka, Streetka, Thunderbird, Torino, Tourneo Connect, Tourneo Courier, Tourneo Custom, Transit, Transit Connect, Transit Courier, Transit Custom, Zephyr, Zodiac
FSO: 125p, Caro, Polonez
Gardner Douglas: GD427, GDT70
Geely: EX5, Starray EM-i
Genesis: Electrified G80, Electrified GV70, G70, G70 Shooting Brake, G80, GV60, GV70, GV80
Gilbern: Genie, GT, Invader
Ginetta: Akula, G4, G10, G12, G15, G20, G21, G26, G27, G32, G33, G40, G50, G55, G60
GMC: Canyon, Hummer EV, Jimmy, Safari, Savana, Sierra, Suburban, Syclone, Typhoon, Vandura, Yukon
Great Wall: Steed
GWM: Haval Jolion Pro, ORA 03
GWM ORA: 03, Funky Cat
Hillman: Avenger, Californian, Hunter, Husky, Imp, Minx, Super Minx
Holden: Caprice, Commodore, Kingswood, Monaro, Statesman, Torana, Ute
Honda: Accord, Accord Tourer, Acty, Ballade, Beat, City, Civic, Civic Tourer, Civic Type R, Concerto, CR-V, CR-X, CR-Z, e, e:Ny1, Elysion, Fit, FR-V, Freed, HR-V, Insight, Integra, Jazz, Jazz Crosstar, Legend, Logo, NSX, Odyssey, Prelude, Quintet, S600, S660, S800, S2000, Shuttle, Stepwgn, Stream, ZR-V
Hongqi: E-HS9, EH7, EHS5, EHS7, H9
Humber: Hawk, Imperial, Pullman, Sceptre, Super Snipe
Hummer: H1, H2, H3
Hyundai: Accent, Amica, Atoz, Bayon, Coupe, Elantra, Genesis, Getz, i10, i20, i20 N, i30, i30 N, i40, i800, iLoad, Inster, Ioniq, Ioniq 5, Ioniq 5 N, Ioniq 6, Ioniq 9, ix20, ix35, Kona, Kona Electric, Lantra, Matrix, Nexo, Pony, S Coupe, Santa Fe, Sonata, Stellar, Terracan, Trajet, Tucson, Veloster, XG30
Ineos: Grenadier, Grenadier Quartermaster
Infiniti: EX, FX, G, M, Q30, Q50, Q60, Q70, QX30, QX50, QX70
Invicta: Black Prince, S1
Isuzu: Bighorn, D-Max, F-Series, Grafter, N-Series, Piazza, Rodeo, TF, Trooper, VehiCROSS
Iveco: Daily, eDaily, Eurocargo, S-Way, Stralis, T-Way, Trakker, X-Way
Jaecoo: 5, 7, 8, E5
Jaguar: 240, 340, 420, 420G, C-Type, D-Type, E-Pace, E-Type, F-Pace, F-Type, I-Pace, Mark 1, Mark 2, Mark IX, Mark V, Mark VII, Mark X, S-Type, Sovereign, SS100, X-Type, XE, XF, XJ, XJ-S, XJ6, XJ8, XJ12, XJ220, XJR, XJS, XK, XK8, XK120, XK140, XK150, XKR
JBA: Falcon, Javelin
Jeep: Avenger, Cherokee, CJ-5, CJ-7, Commander, Compass, Gladiator, Grand Cherokee, Grand Wagoneer, Patriot, Renegade, Wagoneer, Willys, Wrangler
Jensen: 541, 541R, 541S, C-V8, FF, GT, Healey, Interceptor, S-V8
Jowett: Bradford, Javelin, Jupiter
KGM: Actyon, Korando, Musso, Musso EV, Rexton, Tivoli, Torres, Torres EVX
Kia: Carens, Ceed, Ceed Sportswagon, Cerato, Clarus, e-Niro, EV2, EV3, EV4, EV5, EV6, EV9, K4, Magentis, Mentor, Niro, Niro EV, Optima, Picanto, Pride, ProCeed, PV5, Rio, Sedona, Shuma, Sorento, Soul, Soul EV, Sportage, Stinger, Stonic, Venga, Xceed
Koenigsegg: Agera, CC8S, CC850, CCR, CCX, Gemera, Jesko, One:1, Regera
KTM: X-Bow
Lada: 1200, 1500, Niva, Riva, Samara
Lagonda: 2.6 Litre, 3 Litre, LG6, LG45, M45, Rapide, Rapier, Taraf, V12
Lamborghini: 350 GT, 400 GT, Aventador, Centenario, Countach, Diablo, Espada, Gallardo, Huracan, Islero, Jalpa, Jarama, LM002, Miura, Murcielago, Reventon, Revuelto, Sian, Temerario, Urraco, Urus, Veneno
Lancia: Appia, Aprilia, Aurelia, Beta, Dedra, Delta, Flaminia, Flavia, Fulvia, Gamma, Lambda, Monte Carlo, Prisma, Stratos, Thema, Trevi, Y10, Ypsilon
Land Rover: Defender, Defender 90, Defender 110, Defender 130, Defender Octa, Discovery, Discovery 3, Discovery 4, Discovery Sport, Forward Control, Freelander, Freelander 2, Lightweight, Ninety, One Ten, Range Rover, Range Rover Classic, Range Rover Evoque, Range Rover Sport, Range Rover Velar, Series I, Series II, Series IIA, Series III
LDV: 200, 400, Convoy, Cub, EV80, Maxus, Pilot, V80
Leapmotor: B05, B10, C10, T03
Lepas: L4, L6, L8
LEVC: TX, VN5
Lexus: CT, ES, GS, GS F, IS, IS F, LBX, LC, LFA, LM, LS, LX, NX, RC, RC F, RX, RZ, SC, UX
Leyland: Comet, FG, Roadrunner, Sherpa, Terrier
Ligier: Ambra, IXO, JS50, JS60, Myli, X-Too
Lincoln: Continental, LS, Mark VIII, MKZ, Navigator, Town Car, Zephyr
Lister: Knobbly, LFP, LFT-666, LFT-C, Storm
London Taxis International: Fairway, TX1, TX4, TXII
Lotus: 2-Eleven, 3-Eleven, 340R, Eclat, Elan, Elan +2, Eletre, Eleven, Elise, Elite, Emeya, Emira, Esprit, Europa, Evija, Evora, Excel, Exige, Seven
Lucid: Air, Gravity
Lynk & Co: 01, 02, 08
Mahindra: Bolero, e2o, Scorpio, Thar, XUV500, XUV700
Marcos: 3 Litre, 1800, GT, LM500, Mantara, Mantaray, Mantis, Mantula, Martina, Mini Marcos, TSO
Marlin: 5EXi, Berlinetta, Cabrio, Roadster, Sportster
Maserati: 222, 228, 3200 GT, 3500 GT, Biturbo, Bora, Coupe, Ghibli, GranCabrio, GranSport, GranTurismo, Grecale, GT2 Stradale, Indy, Karif, Khamsin, Kyalami, Levante, MC12, MC20, MCPura, Merak, Mexico, Mistral, Quattroporte, Sebring, Shamal, Spyder
Maxus: Deliver 7, Deliver 9, eDeliver 3, eDeliver 5, eDeliver 7, eDeliver 9, eTerron 9, MIFA 7, MIFA 9, T60, T90EV
Maybach: 57, 57S, 62, 62S, Landaulet
Mazda: 2, 2 Hybrid, 3, 5, 6, 6e, 121, 323, 626, B-Series, Bongo, BT-50, CX-3, CX-5, CX-6e, CX-7, CX-30, CX-60, CX-80, Demio, Eunos Roadster, MPV, MX-3, MX-5, MX-5 RF, MX-6, MX-30, Premacy, RX-7, RX-8, Tribute, Xedos 6, Xedos 9
McLaren: 540C, 570GT, 570S, 600LT, 620R, 650S, 675LT, 720S, 750S, 765LT, Artura, Elva, F1, GT, GTS, MP4-12C, P1, Sabre, Senna, Speedtail, W1
Mercedes-Benz: 190, 190SL, 200, 220, 230, 230SL, 250, 250SL, 280, 280SL, 300, 300SL, 350SL, 450SL, 500SL, 600, A-Class, Actros, AMG GT, AMG GT 4-Door, AMG ONE, Arocs, Atego, B-Class, C-Class, Citan, CL, CLA, CLA Shooting Brake, CLC, CLE, CLK, CLS, CLS Shooting Brake, E-Class, Econic, EQA, EQB, EQC, EQE, EQE SUV, EQS, EQS SUV, EQT, EQV, eSprinter, eVito, G-Class, GL, GLA, GLB, GLC, GLC Coupe, GLE, GLE Coupe, GLS, M-Class, Marco Polo, R-Class, S-Class, SL, SLC, SLK, SLR McLaren, SLS AMG, Sprinter, T-Class, Unimog, V-Class, Vaneo, Viano, Vito, X-Class
Messerschmitt: KR175, KR200, TG500
MG: 3, 6, Cyberster, GS, HS, IM5, IM6, Maestro, Magnette, Metro, MG4, MG5 EV, MGA, MGB, MGB GT, MGC, MGF, MGS5 EV, MGS6 EV, Midget, Montego, RV8, TA, TC, TD, TF, XPower SV, ZR, ZS, ZS EV, ZT, ZT-T
Micro: Microlino
Microcar: Due, F8C, M.Go, MC1, MC2, Virgo
MINI: Aceman, Clubman, Clubvan, Convertible, Countryman, Coupe, Hatch, Paceman, Roadster
Mitsubishi: 3000GT, ASX, Canter, Carisma, Challenger, Colt, Delica, Eclipse, Eclipse Cross, FTO, Galant, Grandis, GTO, i-MiEV, L200, L300, Lancer, Lancer Evolution, Legnum, Mirage, Outlander, Pajero, Shogun, Shogun Pinin, Shogun Sport, Sigma, Space Runner, Space Star, Space Wagon, Starion
Mitsuoka: Galue, Himiko, Orochi, Viewt
MOKE: Californian
Morgan: 3 Wheeler, 4/4, Aero 8, Aero SuperSports, AeroMax, Midsummer, Plus 4, Plus 8, Plus Four, Plus Six, Roadster, Super 3, Supersport
Morris: 8, 10, 1100, 1300, 1800, 2200, Cowley, Isis, Ital, Marina, Mini, Minor, Oxford
NG: TA, TC, TD, TF
Nio: EL6, EL7, EL8, ET5, ET5 Touring, ET7
Nissan: 100NX, 180SX, 200SX, 300ZX, 350Z, 370Z, Almera, Almera Tino, Ariya, Bluebird, Cabstar, Cedric, Cherry, Cube, e-NV200, Elgrand, Figaro, GT-R, Interstar, Juke, Kubistar, Laurel, Leaf, Maxima, Micra, Murano, Navara, Note, NV200, NV250, NV300, NV400, Pao, Pathfinder, Patrol, Pixo, Prairie, Primastar, Primera, Pulsar, Qashqai, Qashqai+2, S-Cargo, Serena, Silvia, Skyline, Stagea, Sunny, Terrano, Terrano II, Townstar, Vanette, X-Trail
Noble: M10, M12, M400, M500, M600
Oldsmobile: 88, 98, 442, Cutlass, Toronado, Vista Cruiser
Omoda: 5, 7, 9, E5
Opel: Ascona, Astra, Calibra, Commodore, GT, Kadett, Manta, Monza, Omega, Rekord, Senator, Speedster
Pagani: Huayra, Utopia, Zonda
Panther: De Ville, J72, Kallista, Lima, Rio, Solo
Perodua: Kelisa, Kenari, Myvi, Nippa
Peugeot: 104, 106, 107, 108, 204, 205, 206, 207, 208, 304, 305, 306, 307, 308, 309, 404, 405, 406, 407, 408, 504, 505, 508, 604, 605, 607, 806, 807, 1007, 2008, 3008, 4007, 5008, Bipper, Boxer, E-208, E-308, E-408, E-2008, E-3008, E-5008, E-Expert, E-Partner, E-Rifter, Expert, iOn, Partner, Partner Tepee, RCZ, Rifter, Traveller
Pilgrim: Bulldog, Speedster, Sumo
Plymouth: Barracuda, Belvedere, Duster, Fury, GTX, Prowler, Road Runner, Satellite, Superbird, Valiant
Polestar: Polestar 1, Polestar 2, Polestar 3, Polestar 4, Polestar 5
Pontiac: Bonneville, Catalina, Fiero, Firebird, Grand Prix, GTO, LeMans, Solstice, Tempest, Trans Am, Trans Sport
Porsche: 356, 550 Spyder, 718 Boxster, 718 Cayman, 718 Spyder, 911, 912, 914, 918 Spyder, 924, 928, 944, 959, 968, Boxster, Carrera GT, Cayenne, Cayenne Coupé, Cayman, Macan, Panamera, Panamera Sport Turismo, Taycan, Taycan Cross Turismo, Taycan Sport Turismo
Proton: Compact, Coupe, Gen-2, Impian, Jumbuck, Persona, Saga, Satria, Satria Neo, Savvy, Wira
Quantum: 2+2, H4, Sunrunner, Xtreme
Radical: PR6, Rapture, RXC, SR1, SR3, SR4, SR8, SR10
Ram: 1500, 2500, 3500
Reliant: Fox, Kitten, Rebel, Regal, Rialto, Robin, Sabre, Scimitar
Renault: 4, 4 E-Tech, 5, 5 E-Tech, 8, 9, 11, 12, 14, 16, 18, 19, 21, 25, Arkana, Austral, Avantime, Captur, Clio, Dauphine, Espace, Extra, Fluence, Fuego, Grand Espace, Grand Modus, Grand Scenic, Kadjar, Kangoo, Koleos, Laguna, Master, Megane, Megane E-Tech, Modus, Rafale, Safrane, Scenic, Scenic E-Tech, Sport Spider, Symbioz, Trafic, Twingo, Twizy, Vel Satis, Wind, Zoe
Reva: G-Wiz
Riley: 4/68, 4/72, 9, Elf, Imp, Kestrel, Lynx, MPH, One-Point-Five, Pathfinder, RMA, RMB, RMC, RME, RMF, Two-Point-Six
Rimac: Nevera
Rivian: R1S, R1T
Rolls-Royce: 20/25, 25/30, Camargue, Corniche, Cullinan, Dawn, Ghost, Park Ward, Phantom, Silver Cloud, Silver Dawn, Silver Ghost, Silver Seraph, Silver Shadow, Silver Spirit, Silver Spur, Silver Wraith, Spectre, Twenty, Wraith
Rover: 10, 12, 14, 25, 45, 75, 100, 200, 400, 600, 800, 2000, 2200, 3500, CityRover, Maestro, Metro, Mini, Montego, P4, P5, P6, SD1, Streetwise
RUF: BTR, CTR, RGT, Rt 12, SCR
Saab: 9-3, 9-5, 90, 96, 99, 900, 9000
Scion: FR-S, iQ, tC, xA, xB, xD
SEAT: Alhambra, Altea, Altea XL, Arona, Arosa, Ateca, Cordoba, Exeo, Ibiza, Inca, Leon, Malaga, Marbella, Mii, Mii Electric, Tarraco, Toledo
Seres: 3
Shelby: Cobra, Daytona Coupe, GT350, GT500, Series 1
Singer: Chamois, Gazelle, Le Mans, Nine, Roadster, SM1500, Vogue
Skoda: 120, 130, Citigo, Citigo-e iV, Elroq, Enyaq, Enyaq Coupe, Epiq, Estelle, Fabia, Favorit, Felicia, Kamiq, Karoq, Kodiaq, Octavia, Rapid, Rapid Spaceback, Roomster, Scala, Superb, Yeti
Skywell: BE11
Smart: #1, #3, #5, Crossblade, Forfour, Forfour EQ, Fortwo, Fortwo EQ, Roadster
Spyker: C8, C12
SsangYong: Korando, Korando e-Motion, Korando Sports, Kyron, Musso, Rexton, Rodius, Tivoli, Tivoli XLV, Torres, Turismo
Standard: Eight, Ensign, Flying Nine, Pennant, Ten, Vanguard
Subaru: 1800, BRZ, Crosstrek, E-Outback, Forester, Impreza, Justy, Legacy, Levorg, Outback, Solterra, SVX, Trezia, Tribeca, Uncharted, Vivio, WRX, XT, XV
Sunbeam: Alpine, Imp Sport, Rapier, Stiletto, Tiger
Suzuki: Across, Alto, Baleno, Cappuccino, Carry, Celerio, e Vitara, Every, Grand Vitara, Ignis, Jimny, Kizashi, Liana, S-Cross, Samurai, SJ410, SJ413, Splash, Swace, Swift, SX4, SX4 S-Cross, Vitara, Wagon R, Wagon R+, X-90
Talbot: Alpine, Avenger, Express, Horizon, Murena, Rancho, Samba, Solara, Sunbeam, Tagora
Tata: Gurkha, Loadbeta, Safari, Telcoline, Telcosport
Tesla: Cybertruck, Model 3, Model 3 Performance, Model S, Model S Plaid, Model X, Model X Plaid, Model Y, Model Y Long Range, Model Y Performance, Roadster
Toyota: 4Runner, 2000GT, Alphard, Auris, Avensis, Avensis Verso, Aygo, Aygo X, bZ4X, C-HR, C-HR+, Camry, Carina, Carina E, Celica, Century, Corolla, Corolla Touring Sports, Corolla Verso, Cressida, Crown, Estima, FJ Cruiser, GR Supra, GR Yaris, GR86, GT86, Harrier, Hiace, Highlander, Hilux, Hilux Surf, iQ, Land Cruiser, Land Cruiser Amazon, Land Cruiser Colorado, Mirai, MR2, Noah, Paseo, Picnic, Previa, Prius, Prius+, Proace, Proace City, Proace Max, Proace Verso, RAV4, Sienta, Soarer, Space Cruiser, Starlet, Supra, Tacoma, Tercel, Tundra, Urban Cruiser, Verso, Verso-S, Voxy, Yaris, Yaris Cross, Yaris Verso
Trabant: 601
Triumph: 1300, 1500, 2000, 2500, Acclaim, Dolomite, GT6, Herald, Mayflower, Renown, Roadster, Spitfire, Stag, Toledo, TR2, TR3, TR3A, TR4, TR4A, TR5, TR6, TR7, TR8, Vitesse
TVR: 280i, 350i, 390SE, 400SE, 420SEAC, 1600M, 2500M, 3000M, 3000S, Cerbera, Chimaera, Grantura, Griffith, S, Sagaris, T350, Taimar, Tamora, Tasmin, Tuscan, V8 S, Vixen
Ultima: Can-Am, Evolution, GTR, RS, Sports
Vanden Plas: 3 Litre, 4 Litre R, 1100, 1300, 1500, Princess
Vauxhall: Adam, Agila, Ampera, Antara, Arena, Astra, Astra Electric, Astravan, Belmont, Brava, Calibra, Carlton, Cascada, Cavalier, Chevette, Combo, Combo Electric, Combo Life, Corsa, Corsa Electric, Corsa-e, Corsavan, Cresta, Crossland, Crossland X, Firenza, Frontera, Frontera Electric, Grandland, Grandland Electric, Grandland X, GTC, Insignia, Lotus Carlton, Magnum, Meriva, Mokka, Mokka Electric, Mokka X, Mokka-e, Monaro, Monterey, Movano, Movano Electric, Nova, Omega, Rascal, Royale, Senator, Signum, Sintra, Tigra, Vectra, Velox, Ventora, Victor, Viscount, Viva, Vivaro, Vivaro Electric, Vivaro Life, VX4/90, VX220, VXR8, Wyvern, Zafira, Zafira Tourer
VinFast: VF 6, VF 7, VF 8, VF 9
Volkswagen: Amarok, Arteon, Arteon Shooting Brake, Beetle, Bora, Caddy, California, Caravelle, CC, Corrado, Crafter, e-Golf, e-up!, Eos, Fox, Golf, Golf Plus, Golf SV, Grand California, ID. Buzz, ID. Polo, ID.3, ID.4, ID.5, ID.7, ID.7 Tourer, Jetta, Karmann Ghia, LT, Lupo, Multivan, Passat, Passat CC, Phaeton, Polo, Santana, Scirocco, Sharan, T-Cross, T-Roc, T-Roc Cabriolet, Taigo, Tayron, Tiguan, Tiguan Allspace, Touareg, Touran, Transporter, Type 2, Type 3, up!, Vento, XL1
Volvo: 120, 140, 164, 240, 340, 360, 440, 460, 480, 740, 760, 850, 940, 960, Amazon, C30, C40, C70, EC40, ES90, EX30, EX40, EX60, EX90, FH, FL, FM, P1800, PV544, S40, S60, S70, S80, S90, V40, V40 Cross Country, V50, V60, V60 Cross Country, V70, V90, V90 Cross Country, XC40, XC60, XC70, XC90
VRS: Enyaq, Fabia, Kodiaq, Octavia
Westfield: Eleven, Megabusa, SE, SEi, SEight, Sport, XTR2, XTR4
Wiesmann: GT MF4, GT MF5, MF3, MF4, MF5
Wolseley: 4/44, 6/80, 6/90, 6/99, 6/110, 15/50, 15/60, 16/60, 18/85, 1100, 1300, 1500, Hornet, Six
Xpeng: G6, G9, P7+
Yugo: 45, 55, 65, 311, 511, Sana
Zastava: 101, 750
Zeekr: 001, 7X, 009, X
Zenos: E10
`);

/** In alphabetical order. */
export const CAR_MAKES: readonly string[] = Object.keys(MODELS_BY_MAKE);

/** Needs the full name of the make, but ignores upper and lower case. */
export function getModelsForMake(make?: string | null): readonly string[] {
  // " land rover " becomes "land rover", and "CITROËN" becomes "citroën". Only outer spaces and
  // case are evened out: accents, hyphens and inner spaces must match the table, so "Citroen"
  // finds nothing. `null` and `undefined` both give `undefined` here, and a blank text gives "".
  // Neither equals a known make, so these inputs need no check of their own and end in the empty
  // list below.
  const query = make?.trim().toLowerCase();
  // The keys of `MODELS_BY_MAKE` are case-sensitive, so the query can't be used as a key directly.
  // This search gets back the table's own spelling: "zeekr" gives "Zeekr", and "bmw" gives "BMW".
  // The whole name must be equal, so "Mercedes" doesn't find "Mercedes-Benz". `find` stops at the
  // first match, so two makes that differ only in case would hide the second one; the tests rule
  // out such repeats.
  const name = CAR_MAKES.find((known) => known.toLowerCase() === query);
  // `name` is `undefined` if no make matched, and the result is then an empty array, so callers
  // can loop over it or read its length without a check. Because `name` can only be a key from
  // `CAR_MAKES`, a query such as "constructor" never reaches the lookup, where a plain object
  // could return an inherited member instead of a list. On a match the caller gets the table's own
  // array, not a copy. Sorting or changing it in place would alter the catalogue for all other
  // callers, which the `readonly` return type prevents at compile time; copy it first.
  return (name && MODELS_BY_MAKE[name]) || [];
}
