// `createSampleRoom` describes the format.

export const longSale = `
> Hi, is the {car} still for sale?
< Hello! Yes it is.
< Had a couple of messages about it but nobody has been to see it yet
> Great. How long have you had it?
< Just over three years. Bought it from the main dealer in {town}
> And why are you selling, if you don't mind me asking?
< Not at all. New baby, and the pram wins every argument about boot space
> Ha, congratulations!
< Thank you. Sleep is for other people apparently
> What did you swap it for?
< An estate. I have become my father
> Could be worse, mine drives a van and sleeps in it
< Sounds like a man who knows what he wants

> Hello again, me with more questions
< Fire away, I'm on a bench outside soft play
> How is it on longer drives? I do Harrogate to Bristol once a month
< That's what it does best. We took it to the coast every other weekend
<@ Last summer, before the crumbs
> Looks happy there!
> What does it really do to a tank?
< Depends who's driving. My wife gets a lot further than I do
< I can look up the average on the trip computer tonight if that helps
> Please do, no rush
> Any noises I should know about?
< The glovebox squeaks on cobbles. That's honestly all
> I can live with a glovebox

< Evening! Looked it up for you: it's a touch better than the brochure says, over the last 2,000 miles
> That's better than I hoped, thank you
< I reset it in spring, so it's mostly school runs and the coast
> Has it ever been in an accident?
< Never. Somebody opened a door on it once and left a note, which restored my faith in people
> A note! In this day and age
< With a phone number and a smiley. It polished out
> Is that the side in the third photo?
< Other side. Here, taken just now
<@
> I can't see a thing
< That's the idea

> Been to see another one today, in Thirsk
< Oh no, the competition
> It smelled of dog. A large one
< Ours smells of rice cakes
> I'd take rice cakes
< Then you're first in line. Nobody else has asked about the glovebox
> Is there a spare wheel?
< A space saver, never used, under the boot floor
> And does everything electrical work? Windows, mirrors, heated things?
< Everything. The heated seats are the reason we kept it so long
> Now you're just teasing me
< November is coming, I'm only saying

> Morning. Had another look at the photos. Is that a scuff on the rear bumper, passenger side?
< Well spotted. Yes, about 4cm, from a bollard at the supermarket
< It doesn't go through the paint, I can send a close up if you like
> No that's fine, good to know. Anything else that isn't in the photos?
< Small chip in the windscreen, repaired last year, certificate is with the papers
< Otherwise just what you'd expect for the miles
> Thanks for being straight about it
< No point in hiding it, you'd see it in five minutes!

> One more question, when were the tyres last changed?
< Fronts in spring, rears are original with about 4mm left
> And the last service?
< September, at the independent place behind the station. Oil, filters and brake fluid
< I have every stamp and all the invoices
> Both keys?
< Both keys, plus the locking wheel nut that everyone else loses
> You're selling it very well
< My wife says the same, she wants it gone by the weekend

> Would you be open to an offer?
< Depends on the offer :)
> I was thinking a bit under the asking price, given the rear tyres
>@ I mean these, from your advert
< How much is a bit?
> I'd put it in as a proper offer on here so it's all in one place
< Good idea, I'll look at it tonight
> No rush. I'd want to see it first anyway
< Of course. I'd be suspicious if you didn't

< Saw your offer, thanks. It's a little low for me but we're not miles apart
> Understood. Shall we talk about it when I've driven it?
< Happy with that
> Would Saturday work?
< Saturday is good, any time after 10. Swimming lessons before that
> 11 then?
< 11 it is. I'll send the address on Friday
> Perfect. I'm coming up by train so don't worry if I'm on foot
< I can pick you up from the station, it's five minutes
> That's really kind, thank you

> Just checking we're still on for tomorrow?
< Yes! Washed it this afternoon so naturally it's now raining
<@ Proof that it was clean for an hour
> Of course it is
> My train gets in at 10:42
< I'll be outside by the taxis, you'll know the car
> I've looked at it often enough by now
> Should I bring anything? Licence?
< Driving licence please, and check that your insurance covers you for a test drive
> Will do. See you tomorrow
< See you then

< Good to meet you today! Hope the journey home was all right
> It was, thank you for the lift and the coffee
> It drives beautifully. I'll talk it over tonight and come back to you
< Take your time
< One thing I forgot: the winter wheels in the garage come with it if you want them
< No extra, I just need the space back
`;

/**
 * The `<` side answers as a business: it offers a 14-day return and a warranty from its own
 * workshop. `{car}` has no `$`, so the template literal keeps it as plain characters, to be filled
 * in by whoever uses the text. The place, the distance and both first names are fixed and have to
 * suit the room.
 */
export const deliveryQuestion = `
> Hello, I'm interested in the {car}. Could you deliver it to Harrogate?
< Good morning Hannah, we can. It's about 13 miles from us so the cost is small, and you can ask for it on the listing page
> Lovely. Would I still be able to return it if something's not right?
< Yes, you have 14 days from delivery as you'd be buying at a distance
< We'd also bring it to you first thing so you can have a proper look in daylight
> That's very reassuring. Does it come with a fresh MOT?
< It does, and six months of warranty from our own workshop
> Great, let me check with my bank and I'll come back to you this week
< No problem at all. I'm here until six most days, ask for Priya
`;

/**
 * Needs both `{car}` and `{town}`, the latter within the seller's own answer. The third message
 * has `@` straight after `<` and then its words, while `longSale` also has a bare `<@` without
 * words.
 */
export const photoRequest = `
> Hi there. Could you send me one more photo of the {car}, from the side that isn't in the advert?
< Sure, going out to it now
<@ There you go, taken just now
> Thank you, that's really helpful. No rust underneath?
< None, it has lived in a garage in {town} most of its life
< Are you local? You're welcome to come and have a look one evening
`;

/**
 * Three markers meet here: `>` asks, `*` is the assistant and `<` the person who takes over. Only
 * the start of a line is the marker; the later `**` and `[Contact](/contact)` belong to the
 * message. The request for a person would also match the first pattern in `cannedReplies`, whose
 * reply opens with the same sentence.
 */
export const support = `
> Hi, I paid for a history check but I can't find the report
* Thanks for getting in touch. Your report appears on the vehicle's page **within a few minutes** of the payment. [Contact](/contact) has other ways to reach us. Can you tell me which vehicle it was for?
> It was the estate in Leeds. It's been an hour
> Can I talk to a person please?
* Of course. I have asked our team to join this conversation.
< Hello Hannah, Fiona here. I can see the payment, and the report was stuck on our side. I've sent it again.
> It's there now, thank you so much!
< You're welcome. Sorry for the wait, and good luck with the car.
`;

/**
 * Has no placeholder, so the words don't depend on the vehicle. The `>` side is refused a third
 * off, so the text ends with neither an agreed price nor a sale.
 */
export const quickOffer = `
> Is this available? Can collect today with cash
< It is available. I'd prefer a bank transfer when we meet, and you're welcome to see it first
> Would you take a third off for a quick sale
< I'm afraid not. The price is close to what I need for it
> Fair enough. Had to ask
< No harm in asking. Good luck with the search
`;

/**
 * Ends on a `>` message without an answer, so the latest word is the enquirer's. The 2014
 * hatchback is the car offered in exchange and stays fixed; `{car}` is the seller's.
 */
export const partExchange = `
> Hello, do you take part exchange on the {car}?
< Hello! We do. What do you have?
> A 2014 hatchback, 82,000 miles, one small dent in the door
< That sounds fine. If you send me the registration I can give you a first figure today, and we'd confirm it when we see the car
> I'll send it tonight when I'm back home
< Perfect
> Here it is. MOT runs until March, and I've just had the cambelt done
`;

/**
 * The blank line separates two sittings, the booking and the thanks after the visit. `longSale`
 * divides its days in the same way.
 */
export const testDrive = `
> Could I book a test drive of the {car} for Thursday afternoon?
< Of course, would 3pm suit you?
> 3 is perfect. Do you need anything from me?
< Just your driving licence. Our place is behind the retail park, follow the signs for the business park

> Thanks for today, lovely car but my knees disagree with the seats!
< Knees always have the last word. I'll keep an eye out for something taller
`;

/**
 * The £280 is fixed text whatever `{car}` becomes. The enquirer is still undecided at the end, and
 * no quote has been made.
 */
export const towing = `
> Quick one: does the {car} have a tow bar?
< It doesn't, but we can fit one before you collect it. About £280 with the electrics
> Useful to know. It's for a small trailer, nothing heavy
< Then the standard one will do nicely. Shall I put a quote together?
> Not yet, I'm still choosing between two. Thank you
`;

/**
 * Has no `<` line, as no person joins. The last reply repeats the thanks reply in `cannedReplies`
 * word for word, down to the curly apostrophes, so a change to one makes them differ. The first
 * answer is written for this sample and isn't among the canned ones.
 */
export const dealerSupport = `
> Can my sales agent place bids for the dealership?
* A dealership's owner decides what each member of staff may do. You find the permissions under **Dealer Team** in your dashboard.
> Found it, thanks
* You’re welcome. I’m here if anything else comes up.
`;

/**
 * A single message, from the `<` side, before the winner has written anything. The backticks still
 * put a line break before and after it, so splitting the text into lines gives an empty first and
 * last one.
 */
export const auctionWon = `
< Hi, congratulations on the {car}! Any day next week suits me for the handover, mornings are best
`;

/**
 * Here the business writes the `>` lines and the seller the `<` lines, the reverse of
 * `deliveryQuestion`. The opening line names the speaker and the firm, so both have to match the
 * `>` member.
 */
export const auctionHandover = `
> Hello, Priya from Aireside here, we won your {car}
< Hi Priya! Pleased it's going to a good home
> When could our driver collect it?
< Wednesday or Thursday, I work from home on both
> Thursday at 11 then. We'll transfer the money while he's with you, so you can check it has arrived before he leaves
< That sounds sensible. V5C, both keys and the service book are in a folder
> You're a model seller. See you Thursday
`;

/**
 * Neither side is the seller, who appears only in the third person: `>` passes on the wishes and
 * `<` collects the car. Half past nine is chosen to keep to "before ten".
 */
export const collectionChat = `
> Hi Grace, the seller in Chelmsford asks if you could come before ten
< Morning Priya. Half past nine works, I'm dropping another car nearby
> Ideal. Both keys and the V5C should be with the car, please don't leave without them
< Never do. I'll send photos of the papers before I load it
> Thank you. They close for lunch at twelve, so please ring me if you run late
`;

/**
 * The attachment is the last message and comes from the `>` side, unlike the one in
 * `photoRequest`. The work is still ahead, so the text goes with a job that has no result yet.
 */
export const inspectionDay = `
> Hello Grace, the seller says you can use his lift from two o'clock
< Perfect, that saves me a lot of crawling. Anything that worries you about it?
> Only the timing belt, he couldn't find the invoice at first
>@ He has just sent me this of the car
`;

/**
 * The `<` side opens, because the driver reports first. The car is loaded but not yet delivered,
 * so a job in any other stage would contradict the words.
 */
export const onTheRoad = `
< Hello Hannah, Grace here. I have your car on the trailer and I'm leaving now
> Brilliant, thank you! Any trouble with the handover?
< None at all. I took photos of every side before loading, they'll be in the report
> Great. I'm in all afternoon
< Traffic is kind today, I should be with you by half past three
`;

/**
 * The item is a roof rack and not a vehicle, so there is no `{car}` to fill in. It ends without a
 * sale, because the two can't find a day before the move.
 */
export const closedAccount = `
> Hi, is your roof rack still available?
< It is, but I'm moving abroad next week, so it would have to be soon
> I can't make it before the weekend, sorry. Good luck with the move!
`;

/**
 * Both sides are in the trade. The `>` speaker gives a name and a firm, and the answer repeats the
 * name, so these have to agree with that member of the room. The price stays open, as `<` only
 * promises to come back with it.
 */
export const amongDealers = `
> Morning, Leila from Kelham Island Cars. Is there room for the trade in the {car}?
< Morning Leila! A little. I'd rather sell it to you than wax it for another month
> Same here with two of mine. What would you want for it without the warranty?
< Let me look at what we spent on it and come back to you
> Perfect, I'm at the auction until three anyway
< I know, you keep outbidding me
`;
